/*
 * Adds group e-mails to the world and fills a new one with a few samples. Each sample names a
 * group and an age in days; sender and recipients are taken from the members that the group has at
 * that moment, so members and memberships must be in the world first. An e-mail keeps ids and
 * names as they were when it was built.
 */
import type { GroupEmailInfo } from '@/groups/records';
import { ago } from './clock';
import { EASTSIDE, KICKERS } from './groups';
import { type GroupMember, membersOf } from './members';
import { fullName } from './users';
import type { Seed, World } from './world';

export interface StoredGroupEmail extends GroupEmailInfo {
  /**
   * `removeGroup` uses this to drop a group's e-mails together with the group.
   */
  groupId: number;
}

declare module './world' {
  interface World {
    /** What admins have written to the people of their groups; the newest last. */
    groupEmails: StoredGroupEmail[];
  }
}

/** A member as an e-mail names it. */
export const emailPerson = (member: GroupMember) => ({ memberId: member.id, name: fullName(member) });

interface Sample {
  groupId: number;
  days: number;
  subject: string;
  body: string;
  /** How many members got it; all when it is left out. */
  recipients?: number;
}

/**
 * Ordered from oldest to newest, 33 days down to 2, because `groupEmails` keeps the newest last
 * and nothing sorts the samples.
 */
const SAMPLES: Sample[] = [
  {
    groupId: EASTSIDE,
    days: 33,
    subject: 'Welcome to the new season',
    body: 'Practice starts on Tuesday at 5:30 PM. Please bring water, shin guards and a ball if you have one.\n\nNew shirts are on their way. Tell me if a size has changed.',
  },
  {
    groupId: KICKERS,
    days: 20,
    subject: 'Field fee for the winter',
    body: 'The city has raised the fee for our field a little. We can cover it until spring if everybody who plays every week chips in five dollars.\n\nCash or card, whatever is easier.',
  },
  {
    groupId: EASTSIDE,
    days: 6,
    subject: 'Drivers for Saturday',
    body: 'The game is in Alhambra. Who can take three more children? Answer me by Thursday, and I will make the plan.',
    recipients: 4,
  },
  {
    groupId: KICKERS,
    days: 2,
    subject: 'Two goals to carry',
    body: 'The shed key is with me again. I could use two pairs of hands at 9:30 on Sunday.',
    recipients: 3,
  },
];

const FIRST_ID = 851;

function sampleEmails(world: World): StoredGroupEmail[] {
  return SAMPLES.flatMap(({ groupId, days, subject, body, recipients }, index) => {
    // The first enabled member is taken as the sender, which relies on the rosters listing the
    // owner first. A group without such a member gets no e-mail.
    const [owner, ...others] = membersOf(world, groupId);
    if (!owner) return [];
    // With `recipients` 4 this takes the second to the fifth member; when it is undefined, `slice`
    // runs to the end and everybody but the sender is included.
    const to = others.slice(0, recipients).map(emailPerson);
    // The id follows the place in `SAMPLES`, from 851 to 854, so a skipped sample leaves a gap and
    // does not shift the others.
    return [{ id: FIRST_ID + index, groupId, subject, body, from: emailPerson(owner), to, onCreated: ago({ days }) }];
  });
}

export const groupEmailSeed: Seed = { groupEmails: sampleEmails };
