/*
 * Shows a panel that invites the user to start a group, with one card for each idea. The panel's
 * button and the cards lead to the same first step of creating a group.
 */
import noevent1 from '@/assets/images/noevent1.webp';
import noevent2 from '@/assets/images/noevent2.webp';
import noevent3 from '@/assets/images/noevent3.webp';
import noevent4 from '@/assets/images/noevent4.webp';
import noevent5 from '@/assets/images/noevent5.webp';
import noevent6 from '@/assets/images/noevent6.webp';
import { jumpTo, navigate } from '@/foundation/navigation/service';
import { CardPanel } from '@/ui/rows/CardPanel';
import { EventCard } from '@/ui/rows/EventCard';

/**
 * The name is the card's title and also its React key, so no two ideas may share one.
 */
const IDEAS = [
  { asset: noevent1, name: 'Start your sports team or club' },
  { asset: noevent2, name: 'Start your activity group' },
  { asset: noevent3, name: 'Start a group that hangs out' },
  { asset: noevent4, name: 'Start a group that meet new people' },
  { asset: noevent5, name: 'Start a group to teach' },
  { asset: noevent6, name: 'Start a group to compete' },
];

/** Invites the user to start a group, where there is nothing to list and nothing nearby. */
export function NoHomeData() {
  // The panel's button goes there by way of `MyGroups`, while the cards navigate to the step
  // directly. The cards differ only in picture and name: the chosen idea is not passed on.
  return (
    <CardPanel
      buttonColor="primary8"
      buttonText="Create a group or team"
      heading="Build your community"
      onPress={() => jumpTo('MyGroups', 'CreateGroupStepOne')}
      text="There are no sports communities on QUORVEL in your area. You're lucky to become a hero in your area."
    >
      {IDEAS.map((idea) => (
        <EventCard {...idea} buttonText="Get started" key={idea.name} onPress={() => navigate('CreateGroupStepOne')} />
      ))}
    </CardPanel>
  );
}
