import { ERSVPStatus } from '@/foundation/enums';
import { useAppSelector } from '@/foundation/store/hooks';
import { useAct } from '@/ui/form/use-act';
import { usePageData } from '@/ui/page/use-page-data';
import { profileOf } from '@/user/selectors';
import { headCountOf } from '../../capacity';
import { useDialog } from '../../components/use-dialog';
import { EventService } from '../../service';

const readPlacesTaken = async (eventId: number) =>
  headCountOf((await EventService.getRsvpsForEvent(eventId, ERSVPStatus.Going))?.items ?? []);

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
    // If the RSVPs failed to load, somebody may already have paid, so they are fetched before the fee can be changed.
    let taken = placesTaken;
    if (taken === undefined)
      await act(async () => {
        taken = await readPlacesTaken(eventId);
      });
    if (taken) show({ text: 'Fee cannot be changed when there are participants.' });
    return taken === 0;
  };

  return { placesTaken, mayChange, dialog };
}
