import type { EClientAgeGroups } from '@/foundation/enums';
import { ApiClient } from '@/foundation/http/api-client';
import type { PagedList } from '@/foundation/http/paged-list';
import { path } from '@/foundation/http/path';
import type { Reply } from '@/foundation/http/reply';
import { logger } from '@/foundation/reporting/logger';
import type {
  CoachFormData,
  CoachInfo,
  EnrollmentInfo,
  EnrollmentRequest,
  PackageInfo,
  PackageRequest,
} from './records';

/** The query for listings near a place. Later pages add `page` and the previous response's total as `recordCount`. */
export interface CoachQuery {
  latitude: number;
  longitude: number;
  /** Miles. */
  distance: number;
  age?: EClientAgeGroups;
  limit: number;
  page?: number;
  recordCount?: number;
}

const coaching = { version: '5.5' };
const ofUser = { version: '6' };

const ENROLLMENTS_PER_PAGE = 20;

/** The API for training listings, their packages and bookings. Failures are logged and rethrown. */
export const CoachService = {
  /** Returns the new listing's id. */
  createCoaching: (groupId: number, coach: CoachFormData) =>
    bodyOrLog('ERROR IN CREATING COACH', () =>
      ApiClient.postData<number>(path`/groups/${groupId}/coaches`, coach, coaching),
    ),

  /** All listings of a group, those that are switched off included. */
  getCoachesByGroupId: async (groupId: number) =>
    (await bodyOrLog('ERROR IN GETTING COACHES', () =>
      ApiClient.getData<CoachInfo[] | null>(path`/groups/${groupId}/coaches`, { isAll: true }, coaching),
    )) ?? [],

  getCoachById: (groupId: number, coachId: number) =>
    bodyOrLog('ERROR IN GETTING COACH BY ID', () =>
      ApiClient.getData<CoachInfo>(path`/groups/${groupId}/coaches/${coachId}`, {}, coaching),
    ),

  getCoachBySlug: (groupSlug: string, coachSlug: string) =>
    bodyOrLog('ERROR IN GETTING COACH BY SLUG', () =>
      ApiClient.getData<CoachInfo>(path`/groups/${groupSlug}/coaches/${coachSlug}`, {}, coaching),
    ),

  updateCoach: (groupId: number, coachId: number, coach: CoachFormData & { isActive: boolean }) =>
    bodyOrLog('ERROR IN UPDATING COACH', () =>
      ApiClient.putData(path`/groups/${groupId}/coaches/${coachId}`, coach, coaching),
    ),

  removeCoach: (groupId: number, coachId: number) =>
    bodyOrLog('ERROR IN DELETING COACH', () =>
      ApiClient.deleteData(path`/groups/${groupId}/coaches/${coachId}`, {}, coaching),
    ),

  /** The listings of all groups near a place. */
  getCoaches: (query: CoachQuery) =>
    bodyOrLog('ERROR IN GETTING COACH DATA', () =>
      ApiClient.getData<PagedList<CoachInfo>>('/groups/all/coaches', query, coaching),
    ),

  /** The listings that the back end selects for this user. */
  getCoachesByUserId: (userId: number, page?: number, recordCount?: number) =>
    bodyOrLog('Error getting coaches by userId', () =>
      ApiClient.getData<PagedList<CoachInfo>>(path`/users/${userId}/coaches`, { page, recordCount }, ofUser),
    ),

  /** A non-empty response means that the package was created. */
  createPackage: (coachId: number, request: PackageRequest) =>
    bodyOrLog('ERROR IN CREATING PACKAGE', () =>
      ApiClient.postData(path`/coaches/${coachId}/courses`, request, coaching),
    ),

  /** All packages of a listing, those that are switched off included. */
  getPackagesByCoachId: async (coachId: number) =>
    (await bodyOrLog('ERROR IN GETTING PACKAGES', () =>
      ApiClient.getData<PackageInfo[] | null>(path`/coaches/${coachId}/courses`, {}, coaching),
    )) ?? [],

  updatePackage: (coachId: number, packageId: number, request: PackageRequest) =>
    bodyOrLog('ERROR IN UPDATING PACKAGE', () =>
      ApiClient.putData(path`/coaches/${coachId}/courses/${packageId}`, request, coaching),
    ),

  deletePackage: (coachId: number, packageId: number) =>
    bodyOrLog('ERROR IN DELETING PACKAGE', () =>
      ApiClient.deleteData(path`/coaches/${coachId}/courses/${packageId}`, {}, coaching),
    ),

  /** Books a package and returns the booking's id. An empty response means that the card was declined. */
  createEnrollment: (packageId: number, request: EnrollmentRequest) =>
    bodyOrLog('ERROR IN CREATING ENROLLMENT', () =>
      ApiClient.postData<number | null | ''>(path`/course/${packageId}/enrollments`, request, coaching),
    ),

  getEnrollmentById: (packageId: number, enrollmentId: number) =>
    bodyOrLog('ERROR IN GETTING ENROLLMENT', () =>
      ApiClient.getData<EnrollmentInfo>(path`/course/${packageId}/enrollments/${enrollmentId}`, {}, coaching),
    ),

  getEnrollmentsByCourseId: (packageId: number, page?: number, recordCount?: number) =>
    bodyOrLog('ERROR IN GETTING ENROLLMENT', () =>
      ApiClient.getData<PagedList<EnrollmentInfo>>(
        path`/course/${packageId}/enrollments`,
        { page, limit: ENROLLMENTS_PER_PAGE, recordCount },
        coaching,
      ),
    ),

  /** Cancels a booking. A non-empty response means that it was deleted. */
  deleteEnrollment: (packageId: number, enrollmentId: number) =>
    bodyOrLog('ERROR IN DELETING ENROLLMENT', () =>
      ApiClient.deleteData(path`/course/${packageId}/enrollments/${enrollmentId}`, { memberId: 0 }, coaching),
    ),

  /** Makes a trainee a member of the listing's group. */
  createTraineeMember: (packageId: number, enrollmentId: number, traineeId: number) =>
    bodyOrLog('ERROR IN CREATING TRAINEE MEMBER', () =>
      ApiClient.postData(path`/course/${packageId}/enrollments/${enrollmentId}/members`, { traineeId }, coaching),
    ),
};

/** Returns the response body even if it is empty; each method documents what an empty one means. */
async function bodyOrLog<Body>(problem: string, send: () => Promise<Reply<Body>>): Promise<Body> {
  try {
    return (await send()).data;
  } catch (error) {
    logger(problem, error);
    throw error;
  }
}
