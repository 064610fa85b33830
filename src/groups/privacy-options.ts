import { EGroupPrivacy } from '@/foundation/enums';

/** Who can find and join a group. */
export const GROUP_PRIVACY_OPTIONS = [
  {
    label: 'Public',
    value: EGroupPrivacy.Public,
    caption: 'This group appears in public search results and anyone can join this group without approval.',
  },
  {
    label: 'Private',
    value: EGroupPrivacy.Private,
    caption: 'This group appears in public search results but new members can join upon admin’s approval.',
  },
  {
    label: 'Closed',
    value: EGroupPrivacy.Closed,
    caption: 'This group does not appear in public search results. This group is not accepting new members.',
  },
];
