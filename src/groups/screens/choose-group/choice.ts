import type { RouteName, Routes } from '@/foundation/navigation/routes';
import { isHidden } from '../../priority';
import type { GroupInfo } from '../../records';
import { isManagedByUser } from '../../selectors';

type Selected = GroupInfo | null | undefined;

/** The groups that the user manages. Members are copied from primary groups only. */
export function groupsToChoose(myGroups: GroupInfo[], selected: Selected, navigateTo?: RouteName): GroupInfo[] {
  const managed = myGroups.filter(isManagedByUser);
  if (navigateTo !== 'AddOtherGroupMember') return managed;
  return managed.filter((group) => group.isPrimary && !isHidden(group) && group.id !== selected?.id);
}

/** Two clubs may have the same name, so the names decide only where an id is missing. */
const isSameClub = (one: GroupInfo['club'], other: GroupInfo['club']) =>
  one.id && other.id ? one.id === other.id : one.name === other.name;

interface NextStep {
  name: RouteName;
  params?: object;
  /** The screen takes its group from the store, so it opens once the group is selected. */
  selects?: boolean;
}

export function stepAfter(
  chosen: GroupInfo,
  selected: Selected,
  params: NonNullable<Routes['ChooseGroup']>,
): NextStep | undefined {
  const { navigateTo, navigateParams } = params;
  if (!navigateTo) return undefined;
  if (navigateTo === 'CreateTrainingStep1') return { name: navigateTo, selects: true };
  if (navigateTo === 'AddOtherGroupMember' && selected && isSameClub(chosen.club, selected.club)) {
    return {
      name: 'AddSubGroupMembers',
      params: { parentGroupId: chosen.id, groupId: selected.id, groupName: chosen.name, ...navigateParams },
    };
  }
  return { name: navigateTo, params: { groupId: chosen.id, groupName: chosen.name, ...navigateParams } };
}
