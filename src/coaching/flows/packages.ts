import { call, put, select } from 'typed-redux-saga';
import { DONE, failed } from '@/foundation/flows/outcome';
import { untilSignOut } from '@/foundation/flows/until';
import { inOrder, newestWins, oneAtATime, oneAtATimePer } from '@/foundation/flows/waiting';
import { navigate } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { orElse } from '@/foundation/storage/quietly';
import { action } from '@/foundation/store/actions';
import { selectedGroupOf } from '@/groups/selectors';
import * as does from '../actions';
import type { CoachInfo, PackageRequest } from '../records';
import { coachingOf } from '../selectors';
import { CoachService } from '../service';
import { writeDraft } from './stored-draft';

/** Saves a package to the listing that is being managed, or else to the wizard's list. */
export const addCreatePackage = () =>
  oneAtATime(does.ADD_COACHING_PACKAGE_REQUEST, function* ({ data, packageIndex }) {
    const { selectedCoach } = yield* select(coachingOf);
    if (selectedCoach) return yield* saveToListing(selectedCoach, data, packageIndex);
    return yield* saveToWizard(data, packageIndex);
  });

function* saveToWizard(data: PackageRequest, packageIndex: number | null) {
  if (!(yield* select(selectedGroupOf))) return;
  const { createPackages } = yield* select(coachingOf);
  const index = packageIndex ?? createPackages.length;
  yield* keepInWizard([...createPackages.slice(0, index), data, ...createPackages.slice(index + 1)]);
  yield* call(() => navigate('CreateTrainingReview'));
  return DONE;
}

function* keepInWizard(packages: PackageRequest[]) {
  yield* put(action(does.ADD_COACHING_PACKAGE_SUCCESS, { packages }));
  const { createCoachData: data, currentStep } = yield* select(coachingOf);
  yield* writeDraft({ data, packages, currentStep });
}

/** Removals are queued, not dropped: the next one may come while the draft is still being stored. */
export const removeCreatePackage = () =>
  inOrder(does.REMOVE_COACHING_PACKAGE_REQUEST, function* ({ packageIndex }) {
    const { createPackages } = yield* select(coachingOf);
    if (createPackages[packageIndex])
      yield* keepInWizard(createPackages.filter((_one, index) => index !== packageIndex));
  });

function* saveToListing({ id }: CoachInfo, data: PackageRequest, packageIndex: number | null) {
  const { editPackages } = yield* select(coachingOf);
  const changed = packageIndex === null ? null : editPackages[packageIndex];
  if (changed === undefined) return;
  try {
    if (changed) yield* call(CoachService.updatePackage, id, changed.id, data);
    else if (!(yield* call(CoachService.createPackage, id, data))) return;
    // This also takes the user back to the package editor.
    yield* put(does.navigateEditPackages());
    return DONE;
  } catch (error) {
    noteFailure(error);
    return failed(error);
  }
}

export const navigateEditPackages = () =>
  newestWins(
    does.EDIT_PACKAGES_REQUEST,
    untilSignOut(function* () {
      const { selectedCoach } = yield* select(coachingOf);
      if (selectedCoach) yield* call(() => navigate('EditPackages'));
      const packages =
        selectedCoach && (yield* call(() => orElse(CoachService.getPackagesByCoachId(selectedCoach.id), null)));
      yield* put(packages ? action(does.EDIT_PACKAGES_SUCCESS, { packages }) : action(does.EDIT_PACKAGES_FAILURE));
    }),
  );

export const deletePackage = () =>
  oneAtATimePer(
    does.DELETE_PACKAGE_REQUEST,
    ({ packageId }) => packageId,
    function* ({ packageId }) {
      const { selectedCoach } = yield* select(coachingOf);
      if (!selectedCoach) return;
      try {
        yield* call(CoachService.deletePackage, selectedCoach.id, packageId);
        yield* put(does.navigateEditPackages());
        return DONE;
      } catch (error) {
        noteFailure(error);
        return failed(error);
      }
    },
  );
