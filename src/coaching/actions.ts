import { action, actionType, requestType } from '@/foundation/store/actions';
import type { CoachDraft, CoachFormData, CoachInfo, PackageInfo, PackageRequest } from './records';

interface ListingOfPackage {
  coachId: number;
  /** The package as the user found it; none for a new one. */
  found?: PackageInfo;
}

// The stored draft of a listing
export const CHECK_COACH_IN_PROGRESS_REQUEST = actionType('CHECK_COACH_IN_PROGRESS_REQUEST');
export const CHECK_COACH_IN_PROGRESS_SUCCESS = actionType<{ payload: CoachDraft }>('CHECK_COACH_IN_PROGRESS_SUCCESS');
export const CONTINUE_CREATE_COACH = actionType('CONTINUE_CREATE_COACH');
/** Reads what the start of a new listing depends on: the stored draft, and the payout account if none is known. */
export const PREPARE_NEW_COACH = requestType('PREPARE_NEW_COACH');
/** Fills the wizard's form from the stored draft, unless the form has already been started. */
export const LOAD_COACH_DRAFT = requestType('LOAD_COACH_DRAFT');
/** The draft is published or discarded. */
export const REMOVE_COACH_IN_PROGRESS = actionType('REMOVE_COACH_IN_PROGRESS');

export const checkCoachInProgess = () => action(CHECK_COACH_IN_PROGRESS_REQUEST);
export const continueCreateCoach = () => action(CONTINUE_CREATE_COACH);
export const prepareNewCoach = () => action(PREPARE_NEW_COACH);
export const loadCoachDraft = () => action(LOAD_COACH_DRAFT);
export const removeCoachInProgress = () => action(REMOVE_COACH_IN_PROGRESS);

// The wizard of a new listing
/** `currentStep` is the step just completed, 1 to 5. */
export const NAVIGATE_COACHING_STEP_REQUEST = requestType<{ data: CoachFormData; currentStep: number; edit?: boolean }>(
  'NAVIGATE_COACHING_STEP_REQUEST',
);
/** `currentStep` is the step to show next. Packages come only when a draft is resumed. */
export const NAVIGATE_COACHING_STEP_SUCCESS = actionType<{
  groupId: number;
  data: CoachFormData;
  currentStep: number;
  packages?: PackageRequest[];
  coachId?: number | null;
}>('NAVIGATE_COACHING_STEP_SUCCESS');
export const KEEP_COACHING_STEP = actionType<{ data: CoachFormData; edit: boolean }>('KEEP_COACHING_STEP');
/** Saves a package: a new one when the index is null. With `listing` it belongs to this listing, otherwise to the wizard. */
export const ADD_COACHING_PACKAGE_REQUEST = requestType<{
  data: PackageRequest;
  packageIndex: number | null;
  listing?: ListingOfPackage;
}>('ADD_COACHING_PACKAGE_REQUEST');
/** Carries the wizard's whole new list. */
export const ADD_COACHING_PACKAGE_SUCCESS = actionType<{ packages: PackageRequest[] }>('ADD_COACHING_PACKAGE_SUCCESS');
export const REMOVE_COACHING_PACKAGE_REQUEST = actionType<{ packageIndex: number }>('REMOVE_COACHING_PACKAGE_REQUEST');
/** Publishes the listing with its packages. */
export const CREATE_COACHING_PACKAGE_REQUEST = requestType('CREATE_COACHING_PACKAGE_REQUEST');

export const navigateCoachingStep = (data: CoachFormData, currentStep: number, edit?: boolean) =>
  action(NAVIGATE_COACHING_STEP_REQUEST, { data, currentStep, edit });
/** What a step holds when it is left by "Back" stays in the form. */
export const keepCoachingStep = (data: CoachFormData, edit: boolean) => action(KEEP_COACHING_STEP, { data, edit });
export const addCoachingPackages = (data: PackageRequest, packageIndex: number | null, listing?: ListingOfPackage) =>
  action(ADD_COACHING_PACKAGE_REQUEST, { data, packageIndex, listing });
export const removeAddCoackingPackage = (packageIndex: number) =>
  action(REMOVE_COACHING_PACKAGE_REQUEST, { packageIndex });
export const createCoachingAction = () => action(CREATE_COACHING_PACKAGE_REQUEST);

// The listings of the selected group
export const GET_GROUP_COACHES_REQUEST = actionType('GET_GROUP_COACHES_REQUEST');
export const GET_GROUP_COACHES_SUCCESS = actionType<{ coaches: CoachInfo[] }>('GET_GROUP_COACHES_SUCCESS');
export const GET_GROUP_COACHES_FAILURE = actionType('GET_GROUP_COACHES_FAILURE');
export const REMOVE_COACH_REQUEST = requestType<{ coachId: number; groupId?: number }>('REMOVE_COACH_REQUEST');
export const REMOVE_COACH_SUCCESS = actionType<{ coachId: number }>('REMOVE_COACH_SUCCESS');
export const REMOVE_COACH_FAILURE = actionType('REMOVE_COACH_FAILURE');

export const getGroupCoaches = () => action(GET_GROUP_COACHES_REQUEST);
/** Without a group, the listing is one of the selected group. */
export const removeCoachAction = (coachId: number, groupId?: number) =>
  action(REMOVE_COACH_REQUEST, { coachId, groupId });

// The listing that is being managed
/** `coachId` is an id or, from a link, a slug. Without `groupId` the user's groups are searched, the selected one first. */
export const GET_CURRENT_COACH_REQUEST = actionType<{ coachId: number | string; groupId?: number }>(
  'GET_CURRENT_COACH_REQUEST',
);
/** A null `coach` clears the managed listing. */
export const GET_CURRENT_COACH_SUCCESS = actionType<{ coach: CoachInfo | null }>('GET_CURRENT_COACH_SUCCESS');
/** `isMissing`: there is no such listing, so reading it again would not help. */
export const GET_CURRENT_COACH_FAILURE = actionType<{ isMissing?: boolean }>('GET_CURRENT_COACH_FAILURE');
/** `currentStep` is the step just completed; 0 opens the first step. */
export const EDIT_COACH_PROFILE_REQUEST = requestType<{ data: CoachFormData; currentStep: number }>(
  'EDIT_COACH_PROFILE_REQUEST',
);
/** `listing` is the one whose profile is edited from now on, as the user found it. */
export const EDIT_COACH_PROFILE_SUCCESS = actionType<{ coach: CoachFormData; listing?: CoachInfo }>(
  'EDIT_COACH_PROFILE_SUCCESS',
);
export const SET_COACH_ACTIVE_REQUEST = requestType<{ active: boolean }>('SET_COACH_ACTIVE_REQUEST');
export const SET_COACH_ACTIVE_SUCCESS = actionType('SET_COACH_ACTIVE_SUCCESS');
/** Carries the value from before the request. */
export const SET_COACH_ACTIVE_FAILURE = actionType<{ active: boolean }>('SET_COACH_ACTIVE_FAILURE');
/** Opens the list of a listing's packages, or reloads it. */
export const EDIT_PACKAGES_REQUEST = actionType<{ coachId?: number }>('EDIT_PACKAGES_REQUEST');
export const EDIT_PACKAGES_SUCCESS = actionType<{ coachId: number; packages: PackageInfo[] }>('EDIT_PACKAGES_SUCCESS');
export const EDIT_PACKAGES_FAILURE = actionType<{ isGone?: boolean }>('EDIT_PACKAGES_FAILURE');
export const DELETE_PACKAGE_REQUEST = requestType<{ packageId: number; coachId?: number }>('DELETE_PACKAGE_REQUEST');

export const getCurrentCoachRequest = (coachId: number | string, groupId?: number) =>
  action(GET_CURRENT_COACH_REQUEST, { coachId, groupId });
export const clearCurrentCoach = () => action(GET_CURRENT_COACH_SUCCESS, { coach: null });
export const navigateEditCoach = (data: CoachFormData, currentStep: number) =>
  action(EDIT_COACH_PROFILE_REQUEST, { data, currentStep });
export const setCoachActive = (active: boolean) => action(SET_COACH_ACTIVE_REQUEST, { active });
/** Without a `coachId`, these two concern the listing that is being managed. */
export const navigateEditPackages = (coachId?: number) => action(EDIT_PACKAGES_REQUEST, { coachId });
export const deletePackage = (packageId: number, coachId?: number) =>
  action(DELETE_PACKAGE_REQUEST, { packageId, coachId });
