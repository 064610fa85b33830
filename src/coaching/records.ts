import type {
  EClientAgeGroups,
  ECoachGender,
  ECoachingExperience,
  ECoachingPosition,
  ECourseType,
  EOrderStatus,
  EPreferredDays,
  EPreferredTimes,
  ESpecialItems,
} from '@/foundation/enums';
import type { PhotoInfo } from '@/foundation/photos/photo';
import type { PlaceInfo } from '@/foundation/places/place';

// All amounts are cents.

/** A training that a group's coach offers. */
export interface CoachInfo {
  id: number;
  /** Names the listing in web links, together with the group's. */
  slug: string;
  title: string;
  photo?: PhotoInfo;
  /** For one session, "starting at". */
  price: number;
  introduction: string;
  experience: ECoachingExperience;
  /** Whether players can see and book it. */
  isActive: boolean;
  /** The coach's member id in the group. */
  memberId: number;
  user: { id: number; firstName: string; lastName: string; gender: ECoachGender };
  group: {
    id: number;
    slug: string;
    /** Average of the reviews. */
    point: number;
    reviewsCount: number;
  };
  clientAgeGroups: EClientAgeGroups[];
  coachingPositions: ECoachingPosition[];
  specialItems: ESpecialItems[];
  /** An entry may be null: a place that was left empty in the form. */
  locations: (CoachPlace | null)[];
  /** Action photos. */
  album: PhotoInfo[];
}

/** A place with the name that people know it by. */
interface CoachPlace extends PlaceInfo {
  placeName: string;
}

/** A listing's form data, which is also the body of the create and update requests. */
export interface CoachFormData {
  /** The coach's member id in the group. */
  memberId: number | null;
  /** The coach's whole name. */
  name: string;
  title: string;
  gender: ECoachGender | null;
  experience: ECoachingExperience | null;
  introduction: string;
  photo: PhotoInfo | null;
  clientAgeGroups: EClientAgeGroups[];
  coachingPositions: ECoachingPosition[];
  specialItems: ESpecialItems[];
  /** Null for a place that is still empty. */
  locations: (CoachPlace | null)[];
  album: PhotoInfo[];
}

/** A listing that is not published yet, as the device keeps it. */
export interface CoachDraft {
  groupId: number;
  /** Who wrote it; older drafts do not have this field. */
  userId?: number;
  data: CoachFormData;
  packages: PackageRequest[];
  /** The step to continue with, 2 to 6. */
  currentStep: number;
  /** Once the listing itself is published: only these packages are still missing from it. */
  coachId?: number;
}

/** A number of sessions that are booked and paid together. */
export interface PackageInfo {
  id: number;
  name: string;
  sessions: number;
  /** How many people a booking covers. */
  athletes: number;
  /** In minutes. */
  sessionLength: number;
  type: ECourseType;
  description: string;
  isActive: boolean;
  product: {
    /** For one session. */
    price: number;
    /** Paid bookings, those refunded since included. */
    chargeCount: number;
    refundCount: number;
  };
}

/** The request body that creates or updates a package. */
export interface PackageRequest extends Omit<PackageInfo, 'id' | 'product'> {
  /** For one session. */
  price: number;
}

/** A booking of a package. */
export interface EnrollmentInfo {
  id: number;
  /** The booking counts as paid when the order has succeeded. */
  order: {
    status: EOrderStatus;
    onCreated: string;
    user: { id: number; firstName: string; lastName: string; photo?: PhotoInfo };
  };
  trainees: TraineeInfo[];
  email: string;
  phone: string;
  preferredDays: EPreferredDays[];
  preferredTimes: EPreferredTimes[];
  specialRequest: string;
}

/** Somebody who takes part in a booked training. */
export interface TraineeInfo {
  id: number;
  firstName: string;
  lastName: string;
  /** Whether the person is a member of the listing's group. */
  isMember: boolean;
}

/** The request body that books a package. */
export interface EnrollmentRequest
  extends Pick<EnrollmentInfo, 'email' | 'phone' | 'preferredDays' | 'preferredTimes' | 'specialRequest'> {
  trainees: Pick<TraineeInfo, 'firstName' | 'lastName'>[];
  /** The card that pays. */
  sourceId: string;
}
