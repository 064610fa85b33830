import type { EGenderV510, EGroupPriority, EMemberStatus, ERole } from '@/foundation/enums';
import type { PhotoInfo } from '@/foundation/photos/photo';

/** A person in a group. One user can have several: their own and those of their family. */
export interface MemberInfo {
  id: number;
  groupId: number;
  /** Absent or 0 while the member has no account. */
  userId?: number | null;
  firstName: string;
  lastName: string;
  fullName: string;
  photo?: PhotoInfo;
  gender: EGenderV510;
  dateOfBirth: string | null;
  /** Jersey number. */
  number: string | null;
  position: string | null;
  isActive: boolean;
  roles: ERole[];
  status: EMemberStatus;
  location?: { address: string };

  /** The group's place in the user's list of groups. This and the next two come with the user's own groups only. */
  priority?: EGroupPriority;
  visitCount?: number;
  onJoined?: string;

  /** The primary contact; only in list responses. */
  memberUser?: MemberUserInfo;
  /** All contacts; only when a single member is fetched. */
  memberUsers?: MemberUserInfo[] | null;
  /** The member's groups within the club; only in list responses. */
  groups?: { id: number }[];
}

/** A contact of a member: the member in person (the primary one), a parent or a guardian. */
export interface MemberUserInfo {
  id: number;
  /** Absent or 0 while the contact has no account. */
  userId?: number | null;
  firstName: string;
  lastName: string;
  email: string;
  phone: string | null;
  /** In the user's own words, such as "Mother". */
  relation: string | null;
  isPrimary: boolean;
}

/** The request body that creates or changes a contact. An admin adds their own member id as `adminId`. */
export interface ContactBody extends Omit<MemberUserInfo, 'id' | 'userId'> {
  adminId?: number;
}

/** The request body that changes a member. An admin adds their own member id as `adminId`, and the status. */
export interface MemberBody
  extends Pick<
    MemberInfo,
    'firstName' | 'lastName' | 'gender' | 'dateOfBirth' | 'number' | 'position' | 'isActive' | 'memberUser'
  > {
  /** Null removes it. */
  photo?: PhotoInfo | null;
  adminId?: number;
  status?: EMemberStatus;
}

/** The request body that adds a member to groups of a club. */
export interface NewMemberInfo {
  /** The member id of the admin who adds. */
  adminId: number;
  firstName: string;
  lastName: string;
  email: string;
  /** May be empty. */
  phone: string;
  /** Whether the member gets an invitation by e-mail. */
  isInvited: boolean;
  /** Ids: the open group first, then the chosen subgroups. */
  groups: number[];
}

/** A group of the club, as seen from one member. */
export interface MemberSubgroupInfo {
  id: number;
  name: string;
  /** An image URL. */
  photo: string;
  /** True for the club's main group. */
  isPrimary: boolean;
  /** Whether the member belongs to the group. */
  isPlayer: boolean;
}

/** A group to tick: as the back end lists it for a member, or one of the club's own records. */
export type SubgroupChoice = Omit<MemberSubgroupInfo, 'photo'> & { photo?: string | PhotoInfo };
