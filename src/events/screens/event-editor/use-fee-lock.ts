import { ERSVPStatus } from '@/foundation/enums';
import { useAppSelector } from '@/foundation/store/hooks';
import { useAct } from '@/ui/form/use-act';
import { usePageData } from '@/ui/page/use-page-data';
import { profileOf } from '@/user/selectors';
import { headCountOf } from '../../capacity';
import { useDialog } from '../../components/use-dialog';
import { EventService } from '../../service';

export const FEE_IS_FIXED = { text: 'Fee cannot be changed when there are participants.' };

export const readPlacesTaken = async (eventId: number) =>
  headCountOf((await EventService.getRsvpsForEvent(eventId, ERSVPStatus.Going)).items);

/** Only an event's creator changes its fee, and only while nobody is going. The screen draws `dialog`, which says so. */
export function useFeeLock(eventId: number, ownerId: number) {
  const act = useAct();
  const isCreator = useAppSelector(profileOf)?.id === ownerId;
  const { value: placesTaken } = usePageData(eventId, readPlacesTaken);
  const { show, dialog } = useDialog();

  const mayChange = async () => {
    if (!isCreator) {
      show({
        headerText: 'You are not the creator.',
        text: 'Only the creator of the event can change the fee information.',
      });
      return false;
    }
    // Somebody may have joined since the event was opened.
    let taken: number | undefined;
    await act(async () => {
      taken = await readPlacesTaken(eventId);
    });
    if (taken) show(FEE_IS_FIXED);
    return taken === 0;
  };

  return { placesTaken, mayChange, dialog };
}
