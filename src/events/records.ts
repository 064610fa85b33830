import type {
  EAmenity,
  EDistance,
  EEvent,
  EEventAgeGroup,
  EEventType,
  EGenderComposition,
  EOrderStatus,
  ERole,
  ERSVPStatus,
  ESkillLevel,
  EventPaymentType,
  EYouthGroup,
} from '@/foundation/enums';
import type { PhotoInfo } from '@/foundation/photos/photo';
import type { PlaceInfo } from '@/foundation/places/place';

// Times from the back end are UTC, mostly without a zone suffix; "0001-01-01T00:00:00" means no time. All amounts are
// in cents.

export interface EventInfo {
  id: number;
  title: string;
  photo?: PhotoInfo;
  description?: string;
  eventType: EEventType;
  /** Same as `eventType`; sent in a group's event lists. */
  type?: EEventType;
  paymentType: EventPaymentType;
  /** The user who created the event. */
  ownerId: number;
  /** A user, not a member. */
  host: { id: number; firstName: string; lastName: string };
  group: {
    id: number;
    slug: string;
    name: string;
    photo?: PhotoInfo;
    /** Average of the reviews. */
    point: number;
    reviewsCount: number;
  };
  /** The group's segment in web URLs. If it is missing, the group's slug is used. */
  groupRouteName?: string;
  schedule: {
    onStart: string;
    onEnd: string;
    /** Name of a zone of the time-zone database, in which the event's times are shown. */
    timeZone: string;
    location: EventPlace;
    /** Such as "Field 3". */
    locationDetails?: string;
  };
  options: EventOptions;
  /** Same as `options.hasParticipantLimit`; sent in a group's event lists. */
  hasParticipantLimit?: boolean;
  /** Public events only. */
  filters?: EventFilters & { sport: SportInfo };
  product?: {
    /** The product id that the event's payments refer to. */
    id?: number;
    /** By card, for one person. */
    price: number;
    fee: number;
    /** In cash, for one person. */
    cash: number;
    /** Whether the fee is charged on top of the card price. */
    isPlusFee: boolean;
  };
  summary: AnswerCounts;
  /** The `summary` in the list of the user's events. */
  rsvpsSummary?: AnswerCounts;
  /** The requesting user's own RSVP status. Only sent in lists. */
  rsvpStatus?: ERSVPStatus;
  isCanceled: boolean;
  /** How many members have seen the event. */
  seenByCount: number;
  /** How many people a private event invites. */
  rsvpCount: number;
}

/** A place with the name that people know it by, such as that of a park. */
export interface EventPlace extends PlaceInfo {
  placeName?: string;
}

export interface AnswerCounts {
  /** Guests included. */
  going: number;
  notGoing: number;
  /** Have not answered. */
  none: number;
  waiting: number;
}

export interface EventOptions {
  hasRegistrationDeadLine: boolean;
  rsvpDeadLine: string;
  hasParticipantLimit: boolean;
  participantLimit: number;
  /** Whether the first on the waitlist moves up when a place becomes free. */
  isFifoEnabled: boolean;
  allowGuests: boolean;
  /** The most guests that one answer may bring. */
  guests: number;
  /** Whether the event repeats for the next four weeks; sent when an event is created. */
  isRecurring?: boolean;
  /** Whether all members of the group hear of the new event. */
  hasNotifyMembers: boolean;
}

/** For whom a public event is, and what it offers. */
export interface EventFilters {
  publicEventType: EEvent;
  ageGroup: EEventAgeGroup;
  youthGroups: EYouthGroup[];
  genderGroup: EGenderComposition;
  skillLevel: ESkillLevel;
  amenities: EAmenity[];
}

/**
 * The request body that creates or updates an event. Its three times are the local time at the event's location
 * followed by a "Z", which here does not mean UTC: build them with `localTimeToTimeObj`.
 */
export interface EventDraft {
  eventType: EEventType;
  paymentType: EventPaymentType;
  ownerId: number;
  title: string;
  photo?: PhotoInfo;
  description: string;
  groupId: number;
  /** A user, not a member. */
  hostId: number;
  schedule: { onStart: string; onEnd: string; location: EventPlace; locationDetails: string };
  product?: {
    price: number;
    /** The id of the fee type for events. A change that leaves the fee alone sends the event's own product, without it. */
    feeId?: number;
    isPlusFee: boolean;
    cash: number;
  };
  options: EventOptions;
  /** Public events only. An update sends `sportId` inside the filters; a new event sends it at the top level. */
  filters?: EventFilters & { sportId?: number };
  sportId?: number;
}

/** How players pay for an event, as the fee screen and the event editors hand it to each other. */
export interface FeeSettings {
  paymentType: EventPaymentType;
  /** The card price. */
  fee: number;
  isApplicationFeeAddedToFee: boolean;
  isCashAccepted: boolean;
  cash: number;
  applicationFee?: number;
  /** A percentage. */
  applicationFeeRate?: number;
}

/** An admin who hosts an event, or coaches a training. */
export interface HostChoice {
  /** The user id. */
  id: number;
  firstName: string;
  lastName: string;
  /** Known only of a host who was chosen from the list. */
  memberId?: number;
}

export interface EventQuery {
  eventTypes?: EEvent[];
  latitude?: number;
  longitude?: number;
  distance?: EDistance;
  ageGroups?: EEventAgeGroup[];
  genderGroups?: EGenderComposition[];
  skillLevels?: ESkillLevel[];
  /** Ids. */
  sports?: number[];
  limit?: number;
  page?: number;
  recordCount?: number;
  isUpcomming?: boolean;
  includePrivate?: boolean;
  /** The requesting user, so that each event includes their RSVP status. */
  userId?: number;
}

/** An answer to an event. */
export interface RsvpInfo {
  id: number;
  eventId: number;
  groupId?: number;
  /** Absent when somebody answered as a user, without being a member. */
  memberId?: number | null;
  userId: number;
  rsvpStatus: ERSVPStatus;
  guests: number;
  /** "None" if nothing was paid by card, "Succeeded" even if only some of the places were. */
  orderStatus: EOrderStatus | 'None';
  /** For how many of its people the fee is still open. Only the payer and the group's admins get it. */
  unpaidPlaces?: number;
  onCreated: string;
  onUpdated: string;
  user: { id: number; firstName: string; lastName: string; photo?: PhotoInfo };
  /** Where present, its names and photo are shown instead of the user's. */
  member?: { id: number; firstName: string; lastName: string; photo?: PhotoInfo; roles: ERole[] };
  /** Only sent by `getRsvpDetails`. The message says why a card was declined. */
  order?: { status: EOrderStatus; payment?: { message?: string } };
}

/** An RSVP of the user or of one of the user's members, as `getRsvp` returns it. */
export interface OwnRsvpInfo {
  id: number;
  memberId?: number | null;
  userId: number;
  guests: number;
  status: ERSVPStatus;
  /** For how many people the user has paid by card who don't go now. The next "Going" takes these places. */
  unusedPlaces?: number;
  /** Named also after leaving the group. Absent where the user has answered in person without being a member. */
  member?: RsvpInfo['member'];
}

/** The request body that changes the user's own RSVP. */
export interface RsvpBody {
  guests: number;
  rsvpStatus: ERSVPStatus;
  groupId: number;
  /** The card that pays. */
  sourceId?: string;
}

/** A member who has not answered. */
export interface NoReplyInfo {
  /** The member id. */
  id: number;
  firstName: string;
  lastName: string;
  photo?: PhotoInfo;
}

export interface EventCommentInfo {
  id: number;
  message: string;
  onCreated: string;
  likesCount: number;
  /** Whether the asking user likes it. */
  isLike: boolean;
  user: { id: number; name: string; photo?: PhotoInfo };
}

/** The score of a game. */
export interface CompetitionInfo {
  isOverTime: boolean;
  competitors: { id: number; name: string; score: number }[];
}

export interface CompetitionBody {
  groupId: number;
  /** The member id of the admin who enters the score. */
  memberId: number;
  isOverTime: boolean;
  competitors: { id: number; score: number }[];
}

/** A sport or activity. */
export interface SportInfo {
  id: number;
  name: string;
  slug: string;
}

/** The cover photos of one theme. */
export interface ThemePhotosInfo {
  theme: 'Soccer' | 'Grass' | 'HardGround' | 'Sand' | 'Wood';
  photos: PhotoInfo[];
}
