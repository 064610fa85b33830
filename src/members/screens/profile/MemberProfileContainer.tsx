import { useEffect } from 'react';
import { required } from '@/foundation/http/required';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { useAppSelector } from '@/foundation/store/hooks';
import { selectedGroupOf } from '@/groups/selectors';
import { SelectedGroup } from '@/groups/shared/SelectedGroup';
import { useLostGroupNotice, useStanding } from '@/groups/shared/use-standing';
import { PageLoader } from '@/ui/loading/PageLoader';
import { Page } from '@/ui/page/Page';
import { usePageData } from '@/ui/page/use-page-data';
import { profileOf } from '@/user/selectors';
import { nameOf } from '../../components/ContactName';
import { useMemberGroups } from '../../hooks/use-subgroups';
import { MemberService } from '../../service';
import { MemberProfilePresenter } from './MemberProfilePresenter';

/** One member of the selected group. */
export default function MemberProfileContainer({ navigation, route }: ScreenProps<'MemberProfile'>) {
  const { memberId } = route.params;
  const group = useAppSelector(selectedGroupOf);
  const userId = useAppSelector(profileOf)?.id;
  const noticeLostGroup = useLostGroupNotice();
  const data = usePageData(group ? { groupId: group.id, memberId } : undefined, async (query) =>
    required(
      await MemberService.getMemberByMemberId(query.groupId, query.memberId).catch(noticeLostGroup(query.groupId)),
    ),
  );
  const groups = useMemberGroups(group?.club.id, memberId);

  const member = data.value;
  const standing = useStanding();
  const isAdmin = standing.isAdmin && member !== undefined;
  const isUserSelf = Boolean(userId) && member?.userId === userId;
  // The editor starts from this record, so editing is disabled while it reloads: it may lack the last save.
  const isStale = data.phase === 'loading';
  useEffect(() => {
    const fullName = member && nameOf(member);
    navigation.setParams({ member, isAdmin, isUserSelf, disabled: isStale, ...(fullName && { fullName }) });
  }, [navigation, member, isAdmin, isUserSelf, isStale]);

  if (standing.isLoading) return <PageLoader />;
  return (
    <SelectedGroup>
      {() => (
        <Page data={data}>
          {(loaded) => (
            <MemberProfilePresenter
              {...{ isAdmin, isUserSelf, isStale }}
              groups={groups}
              member={loaded}
              onPhotoSaved={(photo) => data.change((known) => ({ ...known, photo }))}
            />
          )}
        </Page>
      )}
    </SelectedGroup>
  );
}
