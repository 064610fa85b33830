import { useIsFocused } from '@react-navigation/native';
import { useAsk } from '@/foundation/flows/ask';
import { useAppSelector } from '@/foundation/store/hooks';
import { dispatchSelectGroup } from '@/groups/actions';
import { selectedGroupOf } from '@/groups/selectors';
import { usePageData } from '@/ui/page/use-page-data';

/**
 * The group whose members are listed. A push notification may name a group that is not selected. `groupId` is undefined until
 * it is, so neither the members nor the rights of the former group show.
 */
export function useListedGroup(wantedId?: number) {
  const ask = useAsk();
  const selectedId = useAppSelector(selectedGroupOf)?.id;
  const isOther = Boolean(wantedId) && wantedId !== selectedId;
  // Only a focused list selects its group; a screen above it may need another one.
  const isFocused = useIsFocused();
  const selecting = usePageData(isOther && isFocused ? wantedId : undefined, (id) => ask(dispatchSelectGroup(id)), {
    reloadOn: ['network'],
  });
  return {
    groupId: isOther ? undefined : selectedId,
    hasFailed: selecting.phase === 'failed',
    retry: selecting.reload,
  };
}
