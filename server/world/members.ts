import { lookupBy } from '@server/core/lookup';
import { drawnPhoto } from '@server/pictures/photo';
import { EGender, EGenderV510, EGroupPriority, EMemberStatus, EPhotoContainer, ERole } from '@/foundation/enums';
import type { MemberInfo, MemberUserInfo } from '@/members/records';
import { ago, now } from './clock';
import {
  ARROYO,
  BEACH_VOLLEYBALL,
  BURBANK_FUTSAL,
  EASTSIDE,
  EASTSIDE_U10,
  EASTSIDE_U12,
  KICKERS,
  LITTLE_KICKS,
  OVER_40S,
  REED_TRAINING,
  RUNNERS,
  sampleClubId,
  WESTSIDE_WOMEN,
} from './groups';
import { birthday, COACH, ORGANISER, PARENT, type Person, PLAYER, personById } from './people';
import { portraitOf, profileOf, userById } from './users';
import { newId, type Seed, type World } from './world';

/** A person in a club, with the same id in all of the club's groups. */
export interface StoredMember
  extends Pick<
    MemberInfo,
    | 'id'
    | 'firstName'
    | 'lastName'
    | 'photo'
    | 'gender'
    | 'dateOfBirth'
    | 'number'
    | 'position'
    | 'isActive'
    | 'location'
  > {
  clubId: number;
  /** Null while the person has no account. */
  userId: number | null;
  memberUsers: MemberUserInfo[];
}

/** A member's status and roles in one group. */
export interface StoredMembership {
  groupId: number;
  memberId: number;
  status: EMemberStatus;
  roles: ERole[];
  priority: EGroupPriority;
  visitCount: number;
  onJoined: string;
}

/** A member merged with one membership. It is a copy: to change something, change the two stored records. */
export type GroupMember = StoredMember & Omit<StoredMembership, 'memberId'>;

declare module './world' {
  interface World {
    members: StoredMember[];
    memberships: StoredMembership[];
  }
}

/** The user ids in each sample group, the owner first. A minus marks an admin. */
const ROSTERS: [number, number[]][] = [
  [KICKERS, [ORGANISER, -8, PLAYER, 5, 6, 10, 11, 13, 14, 19, 22, 24, 25, 30]],
  [EASTSIDE, [ORGANISER, -13, PARENT, 5, 8, 14, 22, 24]],
  [EASTSIDE_U10, [ORGANISER, -13]],
  [EASTSIDE_U12, [ORGANISER, -22]],
  [ARROYO, [6, -16, PLAYER, 10, 12, 14, 18, 20, 22, 26, 30]],
  [REED_TRAINING, [COACH, -17, PARENT, 16, 26]],
  [WESTSIDE_WOMEN, [9, -15, 5, 7, 11, 19, 21, 23, 25, 27, 29]],
  [BURBANK_FUTSAL, [12, -23, PLAYER, 7, 10, 18, 21, 30]],
  [RUNNERS, [25, 7, 13, 16, 21, 24, ORGANISER]],
  [OVER_40S, [28, -26, COACH, 12, 16, 20]],
  [BEACH_VOLLEYBALL, [29, -15, 9, 11, 18, 19]],
  [LITTLE_KICKS, [27, PARENT, 20, 26]],
];

/** Children, with the user who looks after each. */
const CHILDREN = [
  {
    groups: [EASTSIDE, EASTSIDE_U10, REED_TRAINING],
    name: 'Theo',
    face: 'boy',
    parent: PARENT,
    year: 2017,
    number: '7',
  },
  { groups: [EASTSIDE, EASTSIDE_U12], name: 'Ada', face: 'girl', parent: PARENT, year: 2015, number: '10' },
  { groups: [EASTSIDE, EASTSIDE_U10], name: 'Milo', face: 'boy', parent: 5, year: 2017, number: '4' },
  { groups: [EASTSIDE, EASTSIDE_U10], name: 'June', face: 'girl', parent: 8, year: 2018, number: '11' },
  { groups: [EASTSIDE, EASTSIDE_U12], name: 'Caleb', face: 'boy', parent: 14, year: 2015, number: '1' },
  { groups: [EASTSIDE, EASTSIDE_U12], name: 'Rosa', face: 'girl', parent: 22, year: 2016, number: '8' },
  { groups: [REED_TRAINING], name: 'Iris', face: 'girl', parent: 16, year: 2014, number: null },
  { groups: [REED_TRAINING], name: 'Mateo', face: 'boy', parent: 26, year: 2013, number: null },
] as const;

const POSITIONS = ['Forward', 'Midfield', 'Defense', 'Goalkeeper'] as const;

/** The address of the person's account, or a made-up one. */
function emailOf(world: World, { id, firstName, lastName }: Person): string {
  const user = userById(world, id);
  return (user && profileOf(world, user).email) || `${firstName}.${lastName}@example.com`.toLowerCase();
}

const contactOf = (world: World, id: number, person: Person, relation: string | null): MemberUserInfo => ({
  id,
  userId: person.id,
  firstName: person.firstName,
  lastName: person.lastName,
  email: emailOf(world, person),
  // Parents leave a number for emergencies.
  phone: relation && `(213) 555-01${String(person.id).padStart(2, '0')}`,
  relation,
  isPrimary: true,
});

const childId = (groupId: number, index: number) => sampleClubId(groupId) * 100 + 50 + index;

/** The id of a sample user's own member in a sample group. */
export const memberIdOf = (groupId: number, userId: number): number => sampleClubId(groupId) * 100 + userId;

function sampleAdult(world: World, groupId: number, userId: number, index: number): StoredMember {
  const person = personById(userId);
  const id = memberIdOf(groupId, userId);
  return {
    id,
    clubId: sampleClubId(groupId),
    userId,
    firstName: person.firstName,
    lastName: person.lastName,
    photo: { ...portraitOf(person), container: EPhotoContainer.User },
    gender: person.gender === EGender.Female ? EGenderV510.Female : EGenderV510.Male,
    dateOfBirth: person.dateOfBirth,
    number: index % 3 ? String(index + 2) : null,
    position: index % 4 ? (POSITIONS[index % POSITIONS.length] ?? null) : null,
    isActive: true,
    memberUsers: [contactOf(world, id, person, null)],
  };
}

function sampleChild(
  world: World,
  { groups, name, face, parent, year, number }: (typeof CHILDREN)[number],
  index: number,
): StoredMember {
  const person = personById(parent);
  const id = childId(groups[0], index);
  return {
    id,
    clubId: sampleClubId(groups[0]),
    userId: parent,
    firstName: name,
    lastName: person.lastName,
    photo: drawnPhoto(EPhotoContainer.Member, face, index + 1),
    gender: face === 'girl' ? EGenderV510.Female : EGenderV510.Male,
    dateOfBirth: birthday(year, id),
    number,
    position: null,
    isActive: true,
    memberUsers: [contactOf(world, id, person, person.gender === EGender.Female ? 'Mother' : 'Father')],
  };
}

/** Two people wait to be let in, so that an organiser has something to decide. */
const WAITING = [
  { groupId: KICKERS, userId: 29, onJoined: ago({ hours: 5 }) },
  { groupId: EASTSIDE, userId: 17, onJoined: ago({ days: 1 }) },
];

function sampleMembers(world: World): StoredMember[] {
  const adults = [...ROSTERS, ...WAITING.map(({ groupId, userId }): [number, number[]] => [groupId, [userId]])].flatMap(
    ([groupId, roster]) => roster.map((entry, index) => sampleAdult(world, groupId, Math.abs(entry), index)),
  );
  const everybody = [...adults, ...CHILDREN.map((one, index) => sampleChild(world, one, index))];
  return everybody.filter(({ id }, index) => everybody.findIndex((other) => other.id === id) === index);
}

function sampleMemberships(): StoredMembership[] {
  const membership = (groupId: number, memberId: number, index: number): StoredMembership => ({
    groupId,
    memberId,
    // The role "Membership" frees its holder from the fees.
    roles: index === 5 ? [ERole.Membership] : [],
    status: EMemberStatus.Enabled,
    priority: EGroupPriority.Normal,
    visitCount: 20 - index,
    onJoined: ago({ days: 400 - index * 23 }),
  });
  const adults = ROSTERS.flatMap(([groupId, roster]) =>
    roster.map((entry, index) => ({
      ...membership(groupId, memberIdOf(groupId, Math.abs(entry)), index),
      ...(index === 0 ? { roles: [ERole.Owner, ERole.Admin] } : entry < 0 && { roles: [ERole.Admin] }),
    })),
  );
  const children = CHILDREN.flatMap(({ groups }, index) =>
    groups.map((groupId) => membership(groupId, childId(groups[0], index), index + 8)),
  );
  const waiting = WAITING.map(({ groupId, userId, onJoined }) => ({
    ...membership(groupId, memberIdOf(groupId, userId), 20),
    status: EMemberStatus.Requested,
    onJoined,
  }));
  return [...adults, ...children, ...waiting];
}

export const memberSeed: Seed = { members: sampleMembers, memberships: sampleMemberships };

const withId = lookupBy(({ id }: StoredMember) => id);
const ofGroup = lookupBy(({ groupId }: StoredMembership) => groupId);

function groupMemberOf(world: World, { memberId, ...membership }: StoredMembership): GroupMember | undefined {
  const person = clubPerson(world, memberId);
  return person && { ...person, ...membership };
}

/** Everybody whom a group knows, also those who wait to be let in. */
export const allMembersOf = (world: World, groupId: number): GroupMember[] =>
  ofGroup(world.memberships, groupId).flatMap((membership) => groupMemberOf(world, membership) ?? []);

/**
 * The statuses that count as being in a group. A member without an account is "Invited", or "None" before any
 * invitation.
 */
export const BELONGING: readonly EMemberStatus[] = [EMemberStatus.Enabled, EMemberStatus.Invited, EMemberStatus.None];

/** The stored record itself, not a copy: changes to it are kept. The same goes for `membershipOf`. */
export const clubPerson = (world: World, memberId: number): StoredMember | undefined =>
  withId(world.members, memberId)[0];

export const membershipOf = (world: World, groupId: number, memberId: number): StoredMembership | undefined =>
  ofGroup(world.memberships, groupId).find((membership) => membership.memberId === memberId);

/** The same for a member who is in the group: not for one who has only asked to join, or was taken out. */
export function currentMembershipOf(world: World, groupId: number, memberId: number): StoredMembership | undefined {
  const membership = membershipOf(world, groupId, memberId);
  return membership && BELONGING.includes(membership.status) ? membership : undefined;
}

/** The members of a group with the status "Enabled": without join requests, and without members who have no account. */
export const membersOf = (world: World, groupId: number): GroupMember[] =>
  allMembersOf(world, groupId).filter(({ status }) => status === EMemberStatus.Enabled);

/** The users who belong to a group, in person or for a child. */
export const userIdsOfGroup = (world: World, groupId: number): Set<number> =>
  new Set(membersOf(world, groupId).flatMap(({ userId }) => userId ?? []));

export const adminIdsOfGroup = (world: World, groupId: number): Set<number> =>
  new Set(
    ofGroup(world.memberships, groupId)
      .filter(({ roles, status }) => roles.includes(ERole.Admin) && status === EMemberStatus.Enabled)
      .flatMap(({ memberId }) => clubPerson(world, memberId)?.userId ?? []),
  );

export function memberIn(world: World, groupId: number, memberId: number): GroupMember | undefined {
  const membership = membershipOf(world, groupId, memberId);
  return membership && groupMemberOf(world, membership);
}

/** The groups that a user belongs to, in person or for a child. */
export const groupIdsOf = (world: World, userId: number): Set<number> => {
  const own = new Set(world.members.filter((member) => member.userId === userId).map(({ id }) => id));
  return new Set(
    world.memberships
      .filter(({ memberId, status }) => own.has(memberId) && status === EMemberStatus.Enabled)
      .map(({ groupId }) => groupId),
  );
};

type NewMember = Pick<StoredMember, 'clubId' | 'firstName' | 'lastName'> & Partial<StoredMember>;

/** A new person of a club; `addMembership` puts it into a group. */
export function addMember(world: World, person: NewMember): StoredMember {
  const member: StoredMember = {
    id: newId(world),
    userId: null,
    gender: EGenderV510.None,
    dateOfBirth: null,
    number: null,
    position: null,
    isActive: true,
    memberUsers: [],
    ...person,
  };
  world.members.push(member);
  return member;
}

type NewMembership = Pick<StoredMembership, 'groupId' | 'memberId'> & Partial<StoredMembership>;

export function addMembership(world: World, known: NewMembership): StoredMembership {
  const membership: StoredMembership = {
    status: EMemberStatus.Enabled,
    roles: [],
    priority: EGroupPriority.Normal,
    visitCount: 0,
    onJoined: now(),
    ...known,
  };
  world.memberships.push(membership);
  return membership;
}
