import { drawnPhoto } from '@server/pictures/photo';
import { EGender, EGenderV510, EGroupPriority, EMemberStatus, EPhotoContainer, ERole } from '@/foundation/enums';
import type { MemberInfo, MemberUserInfo } from '@/members/records';
import { ago } from './clock';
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
  WESTSIDE_WOMEN,
} from './groups';
import { COACH, ORGANISER, PARENT, type Person, PLAYER, personById } from './people';
import { portraitOf } from './users';
import type { Parts, World } from './world';

/** Whole name and groups are looked up when a member is answered. */
export interface StoredMember extends Omit<MemberInfo, 'fullName' | 'memberUser' | 'groups'> {
  memberUsers: MemberUserInfo[];
  priority: EGroupPriority;
  visitCount: number;
  onJoined: string;
}

declare module './world' {
  interface World {
    members: StoredMember[];
  }
}

/** Who belongs to which group, the owner first; an admin's number is negative. */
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
const GENDERS = { [EGender.Male]: EGenderV510.Male, [EGender.Female]: EGenderV510.Female };

const emailOf = ({ firstName, lastName }: Person) => `${firstName}.${lastName}@example.com`.toLowerCase();

const contactOf = (id: number, person: Person, relation: string | null): MemberUserInfo => ({
  id,
  userId: person.id,
  firstName: person.firstName,
  lastName: person.lastName,
  email: emailOf(person),
  phone: null,
  relation,
  isPrimary: true,
});

const common = (index: number) => ({
  isActive: true,
  status: EMemberStatus.Enabled,
  priority: EGroupPriority.Normal,
  visitCount: 20 - index,
  onJoined: ago({ days: 400 - index * 23 }),
});

function adult(groupId: number, userId: number, index: number): StoredMember {
  const person = personById(userId);
  const id = groupId * 100 + index;
  return {
    ...common(index),
    id,
    groupId,
    userId,
    firstName: person.firstName,
    lastName: person.lastName,
    photo: { ...portraitOf(person), container: EPhotoContainer.User },
    gender: person.gender === EGender.Female ? GENDERS[EGender.Female] : GENDERS[EGender.Male],
    dateOfBirth: `${person.birthYear}-05-14T19:00:00`,
    number: index % 3 ? String(index + 2) : null,
    position: index % 4 ? (POSITIONS[index % POSITIONS.length] ?? null) : null,
    // The role "Membership" frees its holder from the fees.
    roles: index === 5 ? [ERole.Membership] : [],
    memberUsers: [contactOf(id, person, null)],
  };
}

function child(groupId: number, { name, face, parent, year, number }: (typeof CHILDREN)[number], index: number) {
  const person = personById(parent);
  const id = groupId * 100 + 50 + index;
  const member: StoredMember = {
    ...common(index + 8),
    id,
    groupId,
    userId: parent,
    firstName: name,
    lastName: person.lastName,
    photo: drawnPhoto(EPhotoContainer.Member, face, index + 1),
    gender: face === 'girl' ? EGenderV510.Female : EGenderV510.Male,
    dateOfBirth: `${year}-03-02T20:00:00`,
    number,
    position: null,
    roles: [],
    memberUsers: [contactOf(id, person, person.gender === EGender.Female ? 'Mother' : 'Father')],
  };
  return member;
}

function firstMembers(): StoredMember[] {
  const adults = ROSTERS.flatMap(([groupId, roster]) =>
    roster.map((entry, index): StoredMember => {
      const member = adult(groupId, Math.abs(entry), index);
      if (index === 0) return { ...member, roles: [ERole.Owner, ERole.Admin] };
      return entry < 0 ? { ...member, roles: [ERole.Admin] } : member;
    }),
  );
  const children = CHILDREN.flatMap((one, index) => one.groups.map((groupId) => child(groupId, one, index)));
  // Two people wait to be let in, so that an organiser has something to decide.
  const waiting = [
    { ...adult(KICKERS, 29, 30), status: EMemberStatus.Requested, onJoined: ago({ hours: 5 }) },
    { ...adult(EASTSIDE, 17, 30), status: EMemberStatus.Requested, onJoined: ago({ days: 1 }) },
  ];
  return [...adults, ...children, ...waiting];
}

export const memberParts: Parts = { members: firstMembers };

/** The people of a group: those who still wait to be let in don't count. */
export const membersOf = (world: World, groupId: number) =>
  world.members.filter((member) => member.groupId === groupId && member.status === EMemberStatus.Enabled);

/** The groups that a user belongs to, in person or for a child. */
export const groupIdsOf = (world: World, userId: number): Set<number> =>
  new Set(
    world.members
      .filter((member) => member.userId === userId && member.status === EMemberStatus.Enabled)
      .map(({ groupId }) => groupId),
  );

/** The member under which a user belongs to a group in person. */
export const memberIdOf = (groupId: number, userId: number): number => {
  const index = ROSTERS.find(([id]) => id === groupId)?.[1].findIndex((entry) => Math.abs(entry) === userId) ?? -1;
  if (index < 0) throw new Error(`The user ${userId} is not in the group ${groupId}.`);
  return groupId * 100 + index;
};
