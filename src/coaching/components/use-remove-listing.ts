import type { ModalStatus } from '@/foundation/common/actions';
import { useAsk } from '@/foundation/flows/ask';
import { goBack } from '@/foundation/navigation/service';
import { useConfirm } from '@/ui/form/use-confirm';
import { removeCoachAction } from '../actions';
import type { CoachInfo } from '../records';

type Question = Pick<ModalStatus, 'headerText' | 'text' | 'buttonText'>;

export const REMOVE_COACH: Question = {
  headerText: 'Remove?',
  text: 'Are you sure you want to remove this coach?',
  buttonText: 'Remove',
};

/**
 * Removes a listing from its own screen: asks for confirmation, then goes back without waiting for the response. A
 * failure is shown on whichever screen is open by then.
 */
export function useRemoveListing(question: Question) {
  const ask = useAsk();
  const confirm = useConfirm();
  return ({ id, group }: CoachInfo) => {
    const act = () => {
      goBack();
      return ask(removeCoachAction(id, group.id));
    };
    confirm({ ...question, act, withSpinner: false });
  };
}
