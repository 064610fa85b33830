import { useIsFocused } from '@react-navigation/native';
import { useAsk } from '@/foundation/flows/ask';
import { useAppSelector } from '@/foundation/store/hooks';
import { usePageData } from '@/ui/page/use-page-data';
import { dispatchSelectGroup } from '../actions';
import { openingPhaseOf, selectedGroupOf } from '../selectors';

/**
 * For a screen that acts on the selected group, but needs this one. What opened it, or a page above it, may have selected
 * another. `groupId` is undefined until it is selected, so that nothing of the other group shows.
 */
export function useWantedGroup(wantedId?: number) {
  const ask = useAsk();
  const selectedId = useAppSelector(selectedGroupOf)?.id;
  const isOther = Boolean(wantedId) && wantedId !== selectedId;
  // Only the screen on show selects its group; one above it may need another.
  const isFocused = useIsFocused();
  const selecting = usePageData(isOther && isFocused ? wantedId : undefined, (id) => ask(dispatchSelectGroup(id)), {
    reloadOn: ['network'],
  });
  // The group's home, under this screen, may be selecting it as well. That cancels the request made here.
  const isOpening = useAppSelector(openingPhaseOf) === 'loading';
  return {
    groupId: isOther ? undefined : selectedId,
    hasFailed: selecting.phase === 'failed' && !isOpening,
    isGone: selecting.isGone,
    retry: selecting.reload,
  };
}
