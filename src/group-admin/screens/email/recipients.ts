import type { GroupContactInfo } from '@/groups/records';

export interface Recipients {
  /** "All Members" is ticked. Ticking everybody one by one doesn't set it. */
  isAll: boolean;
  /** In the order in which they were ticked. */
  picked: GroupContactInfo[];
}

const includes = (list: GroupContactInfo[], { memberId }: GroupContactInfo) =>
  list.some((one) => one.memberId === memberId);

const without = (list: GroupContactInfo[], { memberId }: GroupContactInfo) =>
  list.filter((one) => one.memberId !== memberId);

/** An earlier choice counts as "All Members" only while the group has exactly these people. */
export const startWith = (picked: GroupContactInfo[], contacts?: GroupContactInfo[]): Recipients => ({
  isAll: contacts?.length === picked.length && contacts.every((contact) => includes(picked, contact)),
  picked,
});

export const isTicked = ({ isAll, picked }: Recipients, contact: GroupContactInfo) =>
  isAll || includes(picked, contact);

export function toggleOne(
  { isAll, picked }: Recipients,
  contact: GroupContactInfo,
  contacts: GroupContactInfo[],
): Recipients {
  if (isAll) return { isAll: false, picked: without(contacts, contact) };
  return { isAll, picked: includes(picked, contact) ? without(picked, contact) : [...picked, contact] };
}

export const toggleAll = ({ isAll, picked }: Recipients): Recipients => ({
  isAll: !isAll,
  picked: isAll ? [] : picked,
});
