import { reducerOf } from '@/foundation/store/reducer';
import { DEHYDRATE_GROUP_STORE, GET_SELECTED_GROUP_SUCCESS } from '@/groups/actions';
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
  /** The listing that is being managed. While there is one, packages are saved to it and not to the wizard. */
  selectedCoach: CoachInfo | null;
  editCoachData: CoachFormData | null;
  /** The packages of the managed listing, as last read. */
  editPackages: PackageInfo[];
  fetchingSelectedCoach: boolean;
  fetchingPackages: boolean;
  fetchingCoachList: boolean;
  /** The last read has failed, so an empty list does not mean that there is nothing. */
  packagesFailed: boolean;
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
  selectedCoach: null,
  editCoachData: null,
  editPackages: [],
  fetchingSelectedCoach: false,
  fetchingPackages: false,
  fetchingCoachList: false,
  packagesFailed: false,
  coachListFailed: false,
};

export const coaching = reducerOf(initial, (on) => {
  on(does.CHECK_COACH_IN_PROGRESS_SUCCESS, (state, { payload }) => {
    state.coachInProgress = payload;
    state.createPackages = payload.packages ?? [];
  });
  on(does.NAVIGATE_COACHING_STEP_SUCCESS, (state, { currentStep, data, groupId, packages }) => {
    state.currentStep = currentStep;
    state.createCoachData = data;
    state.createGroupId = groupId;
    if (packages) state.createPackages = packages;
  });
  on(does.ADD_COACHING_PACKAGE_SUCCESS, (state, { packages }) => {
    state.createPackages = packages;
  });
  // The chosen coach belongs to the group for which the form was started, so selecting another group clears the coach.
  on(GET_SELECTED_GROUP_SUCCESS, (state, { selectedGroup }) => {
    if (state.createGroupId === null || !selectedGroup || selectedGroup.id === state.createGroupId) return;
    state.createCoachData.memberId = null;
    state.createCoachData.name = '';
  });
  on(does.REMOVE_COACH_IN_PROGRESS, {
    coachInProgress: null,
    createPackages: [],
    createCoachData: INITIAL_COACH_DATA,
  });

  on(does.GET_GROUP_COACHES_REQUEST, { fetchingCoachList: true });
  on(does.GET_GROUP_COACHES_SUCCESS, { fetchingCoachList: false, coachListFailed: false });
  on(does.GET_GROUP_COACHES_FAILURE, { fetchingCoachList: false, coachListFailed: true });

  on(does.GET_CURRENT_COACH_REQUEST, { fetchingSelectedCoach: true });
  on(does.GET_CURRENT_COACH_SUCCESS, (state, { coach }) => {
    // What was read for another listing must not be edited under this one.
    if (coach?.id !== state.selectedCoach?.id) state.editPackages = [];
    state.selectedCoach = coach;
    state.fetchingSelectedCoach = false;
  });
  on(does.GET_CURRENT_COACH_FAILURE, { fetchingSelectedCoach: false });
  on(does.EDIT_COACH_PROFILE_SUCCESS, (state, { coach }) => {
    state.editCoachData = coach;
  });
  // Optimistic: the failure action carries the previous value and so rolls the switch back.
  on([does.SET_COACH_ACTIVE_REQUEST, does.SET_COACH_ACTIVE_FAILURE], (state, { active }) => {
    if (state.selectedCoach) state.selectedCoach.isActive = active;
  });
  on(does.EDIT_PACKAGES_REQUEST, { fetchingPackages: true });
  on(does.EDIT_PACKAGES_SUCCESS, (state, { packages }) => {
    state.editPackages = packages;
    state.fetchingPackages = false;
    state.packagesFailed = false;
  });
  on(does.EDIT_PACKAGES_FAILURE, { fetchingPackages: false, packagesFailed: true });

  on(DEHYDRATE_GROUP_STORE, () => initial);
});
