import type { ModalStatus } from '@/foundation/common/actions';
import { useAsk } from '@/foundation/flows/ask';
import { readAgain } from '@/foundation/navigation/read-again';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { pop } from '@/foundation/navigation/service';
import { useAppDispatch } from '@/foundation/store/hooks';
import { getGroupCoaches, removeCoachAction } from '../actions';
import type { CoachInfo } from '../records';
import { useConfirmRefunds } from './use-confirm-refunds';

type Question = Pick<ModalStatus, 'headerText' | 'text' | 'buttonText'>;

export const REMOVE_COACH: Question = {
  headerText: 'Remove?',
  text: 'Are you sure you want to remove this coach?',
  buttonText: 'Remove',
};

/** How many screens on top of the stack are about this listing: the page on which it is managed may lie above its public one. */
function countPages({ id, slug }: CoachInfo, stack: { params?: object }[]): number {
  const keys: unknown[] = [String(id), slug];
  const isAbout = ({ params }: { params?: object }) => {
    const { coachId, coachSlug }: { coachId?: unknown; coachSlug?: unknown } = params ?? {};
    return keys.includes(String(coachId ?? coachSlug));
  };
  return stack.length - 1 - stack.findLastIndex((screen) => !isAbout(screen));
}

/**
 * Removes a listing from its own screen: asks for confirmation, then leaves the listing's pages without waiting for the
 * response. A failure is shown on whichever screen is open by then.
 */
export function useRemoveListing(
  question: Question,
  navigation: ScreenProps<'CoachPage' | 'ManageCoaching'>['navigation'],
) {
  const dispatch = useAppDispatch();
  const ask = useAsk();
  const confirm = useConfirmRefunds();
  return (listing: CoachInfo) => {
    const act = async () => {
      pop(countPages(listing, navigation.getState().routes));
      await ask(removeCoachAction(listing.id, listing.group.id));
      // The list below was read before the listing was gone.
      dispatch(getGroupCoaches());
      readAgain();
    };
    return confirm({ coachId: listing.id }, { ...question, act, withSpinner: false });
  };
}
