import { EEventType, ERSVPStatus } from '@/foundation/enums';
import { headCountOf, limitOf } from '../../capacity';
import { hasFee } from '../../fees';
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

const counted = (name: string, count?: number) => (count === undefined ? name : `${name} (${count})`);

/**
 * The tabs for an event (null while it loads), without numbers until the answers are known. On a private event, "Waiting" means
 * invited but not yet replied.
 */
export function tabsOf(event: EventInfo | null, answers?: RsvpInfo[], noReplyCount?: number): [Tab, ...Tab[]] {
  const rsvps = answers ?? [];
  const tab = (value: ParticipantTab, name: string, of: RsvpInfo[], empty: string, count = of.length): Tab => ({
    value,
    label: counted(name, answers && count),
    rsvps: of,
    empty,
  });
  const going = withStatus(rsvps, ERSVPStatus.Going);
  const waiting = withStatus(rsvps, ERSVPStatus.Waiting);
  const noneWaits = 'No one is on the waitlist yet.';

  const tabs: [Tab, ...Tab[]] = [
    tab('going', 'Going', going, 'No one is going yet.', headCountOf(going)),
    tab('not-going', 'Not Going', withStatus(rsvps, ERSVPStatus.NotGoing), 'No one is Not going yet.'),
  ];
  if (event && limitOf(event)) tabs.push(tab('waitlist', 'Waitlist', waiting, noneWaits));
  if (event?.eventType === EEventType.PrivateEvent)
    tabs.push(
      tab('no-reply', 'Not replied', waiting, noneWaits),
      tab('invited', 'Invited', rsvps, 'No one is on the invite list.'),
    );
  else if (event?.eventType !== EEventType.PublicEvent)
    tabs.push({ value: 'no-reply', label: counted('Not replied', noReplyCount) });
  return tabs;
}

/** What the rows of a tab show beside the person. */
export function rowFlagsOf(tab: ParticipantTab, event: EventInfo | null, isAdmin: boolean) {
  if (tab === 'invited') return {};
  if (tab === 'going') return { showPaymentStatus: isAdmin && event !== null && hasFee(event) };
  return { showPaymentStatus: isAdmin, hideTime: tab !== 'not-going' && event?.eventType === EEventType.PrivateEvent };
}
