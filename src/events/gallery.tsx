import { EEventType } from '@/foundation/enums';
import type { Sample } from '@/ui/gallery/sample';
import { ScreenWrapper } from '@/ui/layout/wrappers';
import CheckBox from '@/ui/marks/CheckBox';
import { UserItem } from './screens/add-people/UserItem';
import { ListItem } from './shared/ListItem';

const event = {
  datetime: () => 'SAT, JAN 7, 6:00 PM - 8:00 PM (PST)',
  title: 'Sunday pickup',
  location: 'Elysian Park',
  going: 12,
  onPress: () => undefined,
};
const forMembers = { ...event, showExtra: true, rsvpSummary: { notGoing: 2, none: 3, waiting: 1 } };

export const samples: Sample[] = [
  {
    title: 'ListItem',
    draw: () => (
      <ScreenWrapper>
        <ListItem {...event} title="Friendly seven-a-side under the lights, for players of all levels" />
        <ListItem {...event} going={0} isCanceled />
        <ListItem {...forMembers} eventType={EEventType.Game} isGoing title="Arroyo Athletic" />
        <ListItem {...forMembers} eventType={EEventType.PrivateEvent} isPast />
      </ScreenWrapper>
    ),
  },
  {
    title: 'UserItem with an action',
    draw: () => (
      <>
        <UserItem action={<CheckBox value />} member={{ fullName: 'Maya Torres' }} />
        <UserItem action={<CheckBox disabled />} hidden member={{ fullName: 'Theo Whitfield' }} />
      </>
    ),
  },
];
