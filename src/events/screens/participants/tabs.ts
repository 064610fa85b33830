import { EEventType, ERSVPStatus } from '@/foundation/enums';
import { headCountOf, limitOf } from '../../capacity';
import { unitPrice } from '../../fees';
import type { EventInfo, RsvpInfo } from '../../records';

export type ParticipantTab = 'going' | 'not-going' | 'waitlist' | 'no-reply' | 'invited';

export interface Tab {
  value: ParticipantTab;
  label: string;
  /** None on the tab that lists the members without an answer. */
  rsvps?: RsvpInfo[];
  empty?: string;
}

export const withStatus = (rsvps: RsvpInfo[], status: ERSVPStatus) =>
  rsvps.filter(({ rsvpStatus }) => rsvpStatus === status);

/** The tabs for an event (null while it loads). On a private event, "Waiting" means invited but not yet replied. */
export function tabsOf(event: EventInfo | null, rsvps: RsvpInfo[], noReplyCount: number): [Tab, ...Tab[]] {
  const going = withStatus(rsvps, ERSVPStatus.Going);
  const notGoing = withStatus(rsvps, ERSVPStatus.NotGoing);
  const waiting = { rsvps: withStatus(rsvps, ERSVPStatus.Waiting), empty: 'No one is on the waitlist yet.' };

  const tabs: [Tab, ...Tab[]] = [
    { value: 'going', label: `Going (${headCountOf(going)})`, rsvps: going, empty: 'No one is going yet.' },
    { value: 'not-going', label: `Not Going (${notGoing.length})`, rsvps: notGoing, empty: 'No one is Not going yet.' },
  ];
  if (event && limitOf(event))
    tabs.push({ value: 'waitlist', label: `Waitlist (${waiting.rsvps.length})`, ...waiting });
  if (event?.eventType === EEventType.PrivateEvent)
    tabs.push(
      { value: 'no-reply', label: `Not replied (${waiting.rsvps.length})`, ...waiting },
      { value: 'invited', label: `Invited (${rsvps.length})`, rsvps, empty: 'No one is on the invite list.' },
    );
  else if (event?.eventType !== EEventType.PublicEvent)
    tabs.push({ value: 'no-reply', label: `Not replied (${noReplyCount})` });
  return tabs;
}

/** A free event may still carry a price from an earlier setting. */
const hasFee = (event: EventInfo) => Boolean(unitPrice(event, 'card') || unitPrice(event, 'cash'));

/** What the rows of a tab show beside the person. */
export function rowFlagsOf(tab: ParticipantTab, event: EventInfo | null, isAdmin: boolean) {
  if (tab === 'invited') return {};
  if (tab === 'going') return { showPaymentStatus: isAdmin && event !== null && hasFee(event) };
  return { showPaymentStatus: isAdmin, hideTime: tab !== 'not-going' && event?.eventType === EEventType.PrivateEvent };
}
