import { useIsFocused } from '@react-navigation/native';
import { useAsk } from '@/foundation/flows/ask';
import { useAppSelector } from '@/foundation/store/hooks';
import { dispatchSelectGroup } from '@/groups/actions';
import { selectedGroupOf } from '@/groups/selectors';
import { usePageData } from '@/ui/page/use-page-data';

/**
 * The group whose members are listed. A push message may name another one than is selected: there is no `groupId` until
 * that one is, so neither the members nor the rights of the former group show.
 */
export function useListedGroup(wantedId?: number) {
  const ask = useAsk();
  const selectedId = useAppSelector(selectedGroupOf)?.id;
  const isOther = Boolean(wantedId) && wantedId !== selectedId;
  // A list that lies under other screens leaves the selection to them.
  const isOnShow = useIsFocused();
  const selecting = usePageData(isOther && isOnShow ? wantedId : undefined, (id) => ask(dispatchSelectGroup(id)), {
    reloadOn: ['network'],
  });
  return {
    groupId: isOther ? undefined : selectedId,
    hasFailed: selecting.phase === 'failed',
    retry: selecting.reload,
  };
}
