import { reducerOf } from '@/foundation/store/reducer';
import { DEHYDRATE_GROUP_STORE } from '@/groups/actions';
import * as does from './actions';
import { INITIAL_COACH_DATA } from './initial-coach-data';
import type { CoachDraft, CoachFormData, CoachInfo, PackageInfo, PackageRequest } from './records';

export interface CoachingUiState {
  /** The wizard's step to show next. */
  currentStep: number;
  /** The stored draft as last read. */
  coachInProgress: CoachDraft | null;
  createCoachData: CoachFormData;
  /** The group that the wizard's form belongs to. */
  createGroupId: number | null;
  createPackages: PackageRequest[];
  /** The wizard's listing, once it is published and only packages are still missing from it. */
  createdCoachId: number | null;
  /** The listing that is being managed. */
  selectedCoach: CoachInfo | null;
  /** The listing whose profile is being edited, as the user found it, and the form with the changes so far. */
  editedCoach: CoachInfo | null;
  editCoachData: CoachFormData | null;
  /** The packages last read for the package editor, and the listing that they belong to. */
  editPackages: PackageInfo[];
  editPackagesOf: number | null;
  fetchingSelectedCoach: boolean;
  fetchingPackages: boolean;
  fetchingCoachList: boolean;
  /** The listing to manage does not exist. */
  isCoachMissing: boolean;
  /** The last read has failed, so an empty list does not mean that there is nothing. */
  packagesFailed: boolean;
  /** It has failed because their listing is gone. */
  arePackagesGone: boolean;
  coachListFailed: boolean;
}

declare module '@/foundation/store/state' {
  interface UiState {
    coaching: CoachingUiState;
  }
}

const initial: CoachingUiState = {
  currentStep: 1,
  coachInProgress: null,
  createCoachData: INITIAL_COACH_DATA,
  createGroupId: null,
  createPackages: [],
  createdCoachId: null,
  selectedCoach: null,
  editedCoach: null,
  editCoachData: null,
  editPackages: [],
  editPackagesOf: null,
  fetchingSelectedCoach: false,
  fetchingPackages: false,
  fetchingCoachList: false,
  isCoachMissing: false,
  packagesFailed: false,
  arePackagesGone: false,
  coachListFailed: false,
};

export const coaching = reducerOf(initial, (on) => {
  on(does.CHECK_COACH_IN_PROGRESS_SUCCESS, (state, { payload }) => {
    state.coachInProgress = payload;
    state.createPackages = payload.packages ?? [];
  });
  on(does.NAVIGATE_COACHING_STEP_SUCCESS, (state, { currentStep, data, groupId, packages, coachId }) => {
    state.currentStep = currentStep;
    state.createCoachData = data;
    state.createGroupId = groupId;
    if (packages) state.createPackages = packages;
    if (coachId !== undefined) state.createdCoachId = coachId;
  });
  on(does.KEEP_COACHING_STEP, (state, { data, edit }) => {
    if (edit) state.editCoachData = data;
    else state.createCoachData = data;
  });
  on(does.ADD_COACHING_PACKAGE_SUCCESS, (state, { packages }) => {
    state.createPackages = packages;
  });
  on(does.REMOVE_COACH_IN_PROGRESS, {
    coachInProgress: null,
    createPackages: [],
    createdCoachId: null,
    createCoachData: INITIAL_COACH_DATA,
  });

  on(does.GET_GROUP_COACHES_REQUEST, { fetchingCoachList: true });
  on(does.GET_GROUP_COACHES_SUCCESS, { fetchingCoachList: false, coachListFailed: false });
  on(does.GET_GROUP_COACHES_FAILURE, { fetchingCoachList: false, coachListFailed: true });

  on(does.GET_CURRENT_COACH_REQUEST, { fetchingSelectedCoach: true });
  on(does.GET_CURRENT_COACH_SUCCESS, (state, { coach }) => {
    state.selectedCoach = coach;
    state.fetchingSelectedCoach = false;
    state.isCoachMissing = false;
  });
  on(does.GET_CURRENT_COACH_FAILURE, (state, { isMissing = false }) => {
    state.fetchingSelectedCoach = false;
    state.isCoachMissing = isMissing;
  });
  on(does.EDIT_COACH_PROFILE_SUCCESS, (state, { coach, listing }) => {
    state.editCoachData = coach;
    if (listing) state.editedCoach = listing;
  });
  // Optimistic: the failure action carries the previous value and so rolls the switch back.
  on([does.SET_COACH_ACTIVE_REQUEST, does.SET_COACH_ACTIVE_FAILURE], (state, { active }) => {
    if (state.selectedCoach) state.selectedCoach.isActive = active;
  });
  on(does.EDIT_PACKAGES_REQUEST, { fetchingPackages: true });
  on(does.EDIT_PACKAGES_SUCCESS, (state, { coachId, packages }) => {
    state.editPackages = packages;
    state.editPackagesOf = coachId;
    state.fetchingPackages = false;
    state.packagesFailed = false;
    state.arePackagesGone = false;
  });
  on(does.EDIT_PACKAGES_FAILURE, (state, { isGone = false }) => {
    state.fetchingPackages = false;
    state.packagesFailed = true;
    state.arePackagesGone = isGone;
  });

  on(DEHYDRATE_GROUP_STORE, () => initial);
});
