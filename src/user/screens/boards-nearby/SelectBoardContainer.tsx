import { BoardService } from '@/boards/service';
import { BoardListItem } from '@/boards/shared/BoardListItem';
import { onlyPage } from '@/foundation/http/paged-list';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import { useAppSelector } from '@/foundation/store/hooks';
import { Button } from '@/ui/buttons/Button';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { SuccessPopup } from '@/ui/share/SuccessPopup';
import { NearbyPage } from '../../components/nearby/NearbyPage';
import { NothingNearby } from '../../components/nearby/NothingNearby';
import { useNearby } from '../../components/nearby/use-nearby';
import { isSigningUp } from '../../selectors';
import { useFinishSignup } from '../../use-finish-signup';
import { useBoardJoin } from './use-board-join';

/** The last step of the sign-up: the boards of the cities near home. */
export default function SelectBoardContainer({ navigation, route }: ScreenProps<'SelectBoard'>) {
  const nearby = useNearby(onlyPage(route.params?.boards ?? []), async (area, userId) =>
    onlyPage(await BoardService.getBoards({ ...area, userId })),
  );
  const { join, joiningId, justJoinedId } = useBoardJoin(nearby.list.refresh);
  const isAboveTabs = !useAppSelector(isSigningUp);
  const finishSignup = useFinishSignup();

  const finish = async () => {
    await finishSignup();
    // Finishing the sign-up closes only the signed-out stack; a screen opened above the tabs has to navigate itself.
    if (isAboveTabs) navigate('Main');
  };
  useHeaderButton(navigation, finish);

  return (
    <>
      <NearbyPage
        empty={
          <NothingNearby heading="No community channels in this area.">
            <Button backgroundColor="white" onPress={finish} text="Go home" textColor="primary8" />
          </NothingNearby>
        }
        invitation="Join communities and share your interests."
        lead="Communities in"
        nearby={nearby}
        row={({ id, title, location, photo, isJoined }) => (
          <BoardListItem
            hideVisit
            joined={isJoined}
            location={location.state}
            name={title}
            onJoinPress={() => join(id)}
            pending={id === joiningId}
            photo={getPhoto(photo)}
          />
        )}
      />
      {justJoinedId === undefined ? null : <SuccessPopup key={justJoinedId} text="Joined" />}
    </>
  );
}
