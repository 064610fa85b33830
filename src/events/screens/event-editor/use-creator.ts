import { ERole } from '@/foundation/enums';
import { useAppSelector } from '@/foundation/store/hooks';
import { GroupService } from '@/groups/service';
import { isUser } from '@/members/is-user';
import { usePageData } from '@/ui/page/use-page-data';
import { profileOf } from '@/user/selectors';
import type { HostChoice } from '../../records';

/** The signed-in user as the one who creates an event in a group. */
export function useCreator(groupId: number | undefined) {
  const profile = useAppSelector(profileOf);
  const userId = profile?.id ?? 0;
  const admins = usePageData(groupId, (id) => GroupService.getAdminsForGroup(id), { reloadOn: ['network'] });
  const admin =
    profile && admins.value?.items.find((member) => isUser(member, profile) && member.roles.includes(ERole.Admin));
  const names = admin ? admin.memberUser : profile;
  const asHost: HostChoice = { id: userId, firstName: names?.firstName ?? '', lastName: names?.lastName ?? '' };

  return {
    userId,
    memberId: admin?.id,
    asHost,
    /** Whether the group's admins have been read, or could not be. Until then the member may still be missing. */
    isKnown: admins.value !== undefined || admins.phase === 'failed',
  };
}
