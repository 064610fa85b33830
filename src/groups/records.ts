import type { SportInfo } from '@/events/records';
import type {
  EAgeGroup,
  EAmenity,
  EBoardPrivacy,
  EDistance,
  EGenderComposition,
  EGroupPrivacy,
  EGroupType,
  ESkillLevel,
  EYouthGroup,
} from '@/foundation/enums';
import type { PhotoInfo } from '@/foundation/photos/photo';
import type { PlaceInfo } from '@/foundation/places/place';
import type { MemberInfo, NewMemberInfo } from '@/members/records';
import type { TopicInfo } from '@/user/records';

/** A group. Every group belongs to a club, which has one primary group and any number of subgroups. */
export interface GroupInfo {
  id: number;
  /** Names the group in web links, in place of the id. */
  slug: string;
  /** The group's path segment in shared URLs. */
  routeName: string;
  name: string;
  description: string;
  photo?: PhotoInfo;
  groupPrivacy: EGroupPrivacy;
  /** Who may post on the group's board. */
  boardPrivacy: EBoardPrivacy;
  boardId: number;
  /** Null while the group has no chat. */
  channelId: string | null;
  club: {
    id: number;
    name: string;
    /** The primary group included. */
    groupsCount: number;
  };
  isPrimary: boolean;
  location: PlaceInfo;
  membersCount: number;
  /** Average of the reviews. */
  point: number;
  reviewsCount: number;
  /** The id is a user id, not a member id. */
  representative?: { id: number; firstName: string; lastName: string };
  filters: GroupFilters & { sports: SportInfo[]; topics: TopicInfo[]; skillLevel: ESkillLevel; amenities: EAmenity[] };
  /** The user's own members in the group; only in the list of the user's groups, where it is never empty. */
  members?: MemberInfo[];
  /** The discussion that is pinned. */
  discussionPinId?: number | null;
}

/** The group's type and target audience. */
export interface GroupFilters {
  groupType: EGroupType;
  ageGroup: EAgeGroup;
  youthGroup?: EYouthGroup;
  genderGroup: EGenderComposition;
}

export interface GroupQuery {
  latitude?: number;
  longitude?: number;
  distance?: EDistance;
  ageGroup?: EAgeGroup;
  ageGroups?: EAgeGroup[];
  gender?: EGenderComposition;
  skillLevel?: ESkillLevel;
  /** Ids. */
  sports?: number[];
  /** Part of the name. */
  searchString?: string;
  isHidden?: boolean;
  userId?: number;
  page?: number;
  limit?: number;
  recordCount?: number;
}

/** The request body that creates a group and its club. Sports and topics are ids. */
export interface GroupCreateInfo {
  location: PlaceInfo;
  groupPrivacy: EGroupPrivacy;
  boardPrivacy: EBoardPrivacy;
  name: string;
  photo?: PhotoInfo;
  description: string;
  filters: GroupFilters & { sports: number[]; topics: number[]; skillLevel: ESkillLevel; amenities: EAmenity[] };
}

/** The request body of an update, which replaces the whole group. Sports and topics are ids. */
export interface GroupUpdateInfo {
  name: string;
  description: string;
  photo?: PhotoInfo;
  location: PlaceInfo;
  groupPrivacy: EGroupPrivacy;
  boardPrivacy: EBoardPrivacy;
  /** The id is a user id, not a member id. Left out for a group that has none. */
  representativeId?: number;
  filters: GroupFilters & { sports: number[]; topics: number[] };
}

/** The request body that adds subgroups to a club. */
export interface NewSubgroupsInfo {
  /** The member id of the admin who adds. */
  memberId: number;
  groups: { name: string; youthGroup: EYouthGroup; groupPrivacy?: EGroupPrivacy }[];
}

/** One of several people whom an admin adds at once. */
export type MemberRowInfo = Pick<NewMemberInfo, 'firstName' | 'lastName' | 'email'>;

/** A discussion within a group, as one member reads it. Its photos are image URLs. */
export interface DiscussionInfo {
  id: number;
  /** The id is a user id, not a member id. */
  authorId: number;
  authorName: string;
  authorPhoto: string;
  body: string;
  /** Name of the built-in picture that goes with the text. */
  defaultPhoto: string;
  onCreated: string;
  favoritesCount: number;
  viewCount: number;
  /** Whether the reading member likes it. */
  isFavorited: boolean;
}

export interface NewDiscussionInfo extends Pick<DiscussionInfo, 'body'> {
  /** The author's member id. */
  memberId: number;
  defaultPhoto?: string;
}

export interface DiscussionCommentInfo {
  id: number;
  authorId: number;
  authorName: string;
  /** An image URL. */
  authorPhoto: string;
  body: string;
  onCreated: string;
  favoriteCount: number;
  /** Whether the reading member likes it. */
  isFavorited: boolean;
}

/** Somebody who likes or has seen a discussion. */
export interface DiscussionViewerInfo {
  userName: string;
  /** An image URL. */
  userPhoto: string;
}

/** An e-mail of a group's admin to its members. */
export interface GroupEmailInfo {
  id: number;
  subject: string;
  body: string;
  from: EmailPerson;
  to: EmailPerson[];
  onCreated: string;
}

interface EmailPerson {
  memberId: number;
  name: string;
}

export type NewGroupEmailInfo = Omit<GroupEmailInfo, 'id' | 'onCreated'>;

/** Somebody to whom a group's admin may write. */
export interface GroupContactInfo extends EmailPerson {
  /** An image URL. */
  photo: string;
}
