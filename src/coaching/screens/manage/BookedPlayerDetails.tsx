import { Fragment, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { dispatchNavigatePrivateChat } from '@/chat/actions';
import { RecordGone } from '@/foundation/http/failure';
import { getPreferredDay, getPreferredTime } from '@/foundation/labels/training-times';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { Button } from '@/ui/buttons/Button';
import { useAct } from '@/ui/form/use-act';
import { useConfirm } from '@/ui/form/use-confirm';
import { Icon } from '@/ui/icons/Icon';
import { Container } from '@/ui/layout/grid';
import { PageSection } from '@/ui/layout/PageSection';
import { Page } from '@/ui/page/Page';
import { usePageData } from '@/ui/page/use-page-data';
import { SuccessPopup } from '@/ui/share/SuccessPopup';
import { useSuccessPopup } from '@/ui/share/use-success-popup';
import { TextBody } from '@/ui/text/texts';
import { profileOf } from '@/user/selectors';
import { InfoItem } from '../../components/InfoItem';
import { Line } from '../../components/Line';
import { refundOfOne } from '../../components/refunds';
import type { EnrollmentInfo, TraineeInfo } from '../../records';
import { CoachService } from '../../service';
import { addTraineeOnce, deleteBookingOnce } from './booking-writes';
import { isPaid } from './bookings';
import { Booker } from './rows';
import { useTellFailure } from './use-tell-failure';

/** An empty answer means that there is no such booking. */
async function readBooking(courseId: number, enrollmentId: number): Promise<EnrollmentInfo> {
  const booking = await CoachService.getEnrollmentById(courseId, enrollmentId);
  if (!booking) throw new RecordGone();
  return booking;
}

const OUTLINED = { backgroundColor: 'white', borderColor: 'gray3' } as const;

/** One booking: who made it, for whom and for when. */
export default function BookedPlayerDetails({ navigation, route }: ScreenProps<'BookedPlayerDetails'>) {
  const { courseId, enrollmentId, price } = route.params;
  const act = useAct();
  const confirm = useConfirm();
  const { tell, tellAndThrow } = useTellFailure();
  const booking = usePageData({ courseId, enrollmentId }, () =>
    readBooking(courseId, enrollmentId).catch(tellAndThrow('fetching the enrollment details')),
  );
  // A player's button stays enabled until the booking has been read again, and must not send twice meanwhile.
  const sent = useRef(new Set<number>()).current;
  const [justAdded, setJustAdded] = useSuccessPopup();

  const addToGroup = async ({ id }: TraineeInfo) => {
    if (sent.has(id)) return;
    sent.add(id);
    const add = () => addTraineeOnce(courseId, enrollmentId, id);
    if (await act(add, { onFailure: (error) => tell('creating a member', error) })) {
      setJustAdded(id);
      await booking.reload();
    }
    sent.delete(id);
  };

  const askToDelete = ({ order }: EnrollmentInfo) =>
    confirm({
      headerText: 'Delete?',
      text: `Are you sure you want to delete this booking?${isPaid(order) ? refundOfOne(price) : ''}`,
      buttonText: 'Delete',
      act: async () => {
        if (!(await deleteBookingOnce(courseId, enrollmentId))) tell('deleting the booking');
        else if (navigation.isFocused()) navigation.goBack();
      },
      onFailure: (error) => tell('deleting the booking', error),
    });

  return (
    <>
      <Page data={booking}>
        {(read) => (
          <Container>
            <Details booking={read} onAdd={addToGroup} />
            <PageSection>
              <Button {...OUTLINED} onPress={() => askToDelete(read)} size="large" text="Delete this booked player" />
            </PageSection>
          </Container>
        )}
      </Page>
      {justAdded === undefined ? null : <SuccessPopup key={justAdded} />}
    </>
  );
}

/** A booking may leave out the names of its players, but a member needs one. */
const hasWholeName = ({ firstName, lastName }: TraineeInfo) => Boolean(firstName.trim() && lastName.trim());

function Details({ booking, onAdd }: { booking: EnrollmentInfo; onAdd: (trainee: TraineeInfo) => void }) {
  const { order, phone, email, trainees, preferredDays, preferredTimes, specialRequest } = booking;
  const dispatch = useAppDispatch();
  const userId = useAppSelector(profileOf)?.id;
  return (
    <>
      <PageSection heading="Booked User">
        <View style={styles.user}>
          <Booker order={order} />
          {order.user.id === userId ? null : (
            <Button
              {...OUTLINED}
              onPress={() => dispatch(dispatchNavigatePrivateChat(order.user.id))}
              style={styles.message}
              text="Message"
            />
          )}
        </View>
      </PageSection>
      <Line />
      <PageSection heading="Contact Info">
        <InfoItem title="Phone Number" value={phone} />
        <InfoItem title="Email Address" value={email} />
      </PageSection>
      <Line />
      <PageSection heading="Players">
        {trainees.map((trainee, index) => (
          <Fragment key={trainee.id}>
            <InfoItem title={`Player ${index + 1}`} value={`${trainee.firstName} ${trainee.lastName}`} />
            {hasWholeName(trainee) ? (
              <Button
                backgroundColor="gray8"
                disabled={trainee.isMember}
                onPress={() => onAdd(trainee)}
                size="large"
                style={styles.add}
                text={trainee.isMember ? 'Added to your group' : 'Add this player to your group'}
              >
                <Icon name="check" size={16} />
              </Button>
            ) : null}
          </Fragment>
        ))}
      </PageSection>
      <Line />
      <PageSection heading="Preferred Days & Time">
        <InfoItem title="Preferred Days" value={preferredDays.map((day) => getPreferredDay(day).label).join(',')} />
        <InfoItem title="Preferred Time" value={preferredTimes.map((time) => getPreferredTime(time).label).join(',')} />
      </PageSection>
      <Line />
      {specialRequest ? (
        <>
          <PageSection heading="Special Request">
            <TextBody selectable>{specialRequest}</TextBody>
          </PageSection>
          <Line />
        </>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  user: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  message: { width: 88 },
  add: { gap: 6 },
});
