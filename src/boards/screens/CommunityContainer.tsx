import { useAsk } from '@/foundation/flows/ask';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { handleAlert } from '@/foundation/reporting/alert';
import { useAppSelector } from '@/foundation/store/hooks';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { useHeaderTitle } from '@/ui/header/use-header-title';
import { BottomBar } from '@/ui/layout/BottomBar';
import { useStoredData } from '@/ui/page/use-stored-data';
import { joinBoardAction } from '../actions';
import { BoardFeed } from '../components/BoardFeed';
import { boardsOf, boardWithSlug, postListOf, visibleBoards } from '../selectors';

const NOT_A_MEMBER = "You don't have authority to create a post because you are not a member of this community.";

/** The board of a city. */
export default function CommunityContainer({ navigation, route }: ScreenProps<'Community'>) {
  const { slug } = route.params;
  const ask = useAsk();
  const board = useAppSelector(boardWithSlug(slug));
  // After a join, the user's own boards are reloaded first, so they reflect the join before `isJoined` does.
  const isOwn = useAppSelector((state) => boardsOf(state).some((own) => own.slug === slug));
  const areBoardsKnown = useStoredData(visibleBoards).value !== undefined;
  const isStranger = areBoardsKnown && !isOwn && !board?.isJoined;
  // If the board is not in the list of boards, take its id from one of its posts.
  const boardId = useAppSelector((state) => board?.id ?? postListOf(slug)(state)?.items[0]?.boardId);

  useHeaderTitle(navigation, board?.title);
  useHeaderButton(navigation, () =>
    isStranger ? handleAlert('No Authority', NOT_A_MEMBER) : navigate('CreatePost', { toCommunity: slug }),
  );

  const { submit: joinCommunity } = useForm({
    start: {},
    send: async () => boardId && ask(joinBoardAction(boardId, false)),
  });
  const joinBar = (
    <BottomBar>
      <PrimaryButton onPress={joinCommunity} size="large" text="Join community" />
    </BottomBar>
  );
  return <BoardFeed footer={isStranger && boardId ? joinBar : null} slug={slug} />;
}
