import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { PagedList } from '@/ui/lists/PagedList';
import { byId, type NextPage, usePagedList } from '@/ui/lists/use-paged-list';
import { CoachService } from '../../service';
import { BookedPlayerItem } from './rows';
import { useTellFailure } from './use-tell-failure';

/** The bookings of one package. */
export default function BookedPlayers({ route }: ScreenProps<'BookedPlayers'>) {
  const { courseId, price } = route.params;
  const { tellAndThrow } = useTellFailure();
  const readPage = (packageId: number, next?: NextPage) =>
    CoachService.getEnrollmentsByCourseId(packageId, next?.page, next?.recordCount).catch(
      tellAndThrow('fetching the enrollments'),
    );
  const list = usePagedList(courseId, readPage, byId);

  return (
    <PagedList
      contentContainerStyle={{ paddingTop: 16 }}
      empty="No bookings yet"
      list={list}
      onEndReachedThreshold={1}
      renderItem={(booking) => (
        <BookedPlayerItem
          booking={booking}
          onPress={() => navigate('BookedPlayerDetails', { courseId, enrollmentId: booking.id, price })}
        />
      )}
    />
  );
}
