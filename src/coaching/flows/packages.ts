import { call, put, select } from 'typed-redux-saga';
import { DONE, failed } from '@/foundation/flows/outcome';
import { inOrder, newestWins, oneAtATime, oneAtATimePer } from '@/foundation/flows/waiting';
import { isGone, RecordGone } from '@/foundation/http/failure';
import { newRecord } from '@/foundation/http/new-record';
import { required } from '@/foundation/http/required';
import { sendAgain } from '@/foundation/http/send-again';
import { doOnce, writeOnce } from '@/foundation/http/write-once';
import { mergeChanges } from '@/foundation/merge';
import { navigate } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import * as does from '../actions';
import { requestOfPackage } from '../package-request';
import type { PackageInfo, PackageRequest } from '../records';
import { coachingOf } from '../selectors';
import { CoachService } from '../service';
import { wizardGroup, writeDraft } from './stored-draft';

/** Saves a package to its published listing, or else to the wizard's list. */
export const addCreatePackage = () =>
  oneAtATime(does.ADD_COACHING_PACKAGE_REQUEST, ({ data, packageIndex, listing }) =>
    listing ? saveToListing(listing.coachId, data, listing.found) : saveToWizard(data, packageIndex),
  );

function* saveToWizard(data: PackageRequest, packageIndex: number | null) {
  if (!(yield* wizardGroup())) return;
  const { createPackages } = yield* select(coachingOf);
  const index = packageIndex ?? createPackages.length;
  yield* keepInWizard([...createPackages.slice(0, index), data, ...createPackages.slice(index + 1)]);
  yield* call(() => navigate('CreateTrainingReview'));
  return DONE;
}

function* keepInWizard(packages: PackageRequest[]) {
  yield* put(action(does.ADD_COACHING_PACKAGE_SUCCESS, { packages }));
  yield* writeDraft();
}

/** Removals are queued, not dropped: the next one may come while the draft is still being stored. */
export const removeCreatePackage = () =>
  inOrder(does.REMOVE_COACHING_PACKAGE_REQUEST, function* ({ packageIndex }) {
    const { createPackages } = yield* select(coachingOf);
    if (createPackages[packageIndex])
      yield* keepInWizard(createPackages.filter((_one, index) => index !== packageIndex));
  });

function* saveToListing(coachId: number, data: PackageRequest, found?: PackageInfo) {
  try {
    if (found) {
      const packages = yield* call(() => sendAgain(() => changePackage(coachId, found, data)));
      yield* put(action(does.EDIT_PACKAGES_SUCCESS, { coachId, packages }));
    } else yield* call(createPackageOnce, coachId, data);
    // This also takes the user back to the package editor.
    yield* put(does.navigateEditPackages(coachId));
    return DONE;
  } catch (error) {
    noteFailure(error);
    return failed(error);
  }
}

/** `listed`: the listing's packages, where they have been read. */
export const createPackageOnce = (coachId: number, request: PackageRequest, listed?: PackageInfo[]) =>
  writeOnce<unknown>({
    send: async () => required(await CoachService.createPackage(coachId, request)),
    ...newRecord({
      list: () => CoachService.getPackagesByCoachId(coachId),
      isIt: (offer) => isSame(requestOfPackage(offer), request),
      listed,
    }),
    whether: 'your package was saved',
    what: { coachId, request },
  });

export const isSame = (one: PackageRequest, other: PackageRequest) =>
  (Object.keys(other) as (keyof PackageRequest)[]).every((name) => one[name] === other[name]);

/** Sends the whole package, but changes only what the user has changed. Returns all packages as they stand then. */
async function changePackage(coachId: number, found: PackageInfo, edited: PackageRequest) {
  const packages = await CoachService.getPackagesByCoachId(coachId);
  const current = packages.find(({ id }) => id === found.id);
  if (!current) throw new RecordGone();
  const merged = mergeChanges({ found: requestOfPackage(found), edited, current: requestOfPackage(current) });
  await CoachService.updatePackage(coachId, current.id, merged);
  const { price: _fixed, ...saved } = merged;
  return packages.map((offer) => (offer === current ? { ...offer, ...saved } : offer));
}

export const navigateEditPackages = () =>
  newestWins(does.EDIT_PACKAGES_REQUEST, function* (request) {
    const coachId = request.coachId ?? (yield* managedId());
    try {
      if (!coachId) throw new Error('No listing is open.');
      yield* call(() => navigate('EditPackages', { coachId }));
      const packages = yield* call(CoachService.getPackagesByCoachId, coachId);
      yield* put(action(does.EDIT_PACKAGES_SUCCESS, { coachId, packages }));
    } catch (error) {
      noteFailure(error);
      yield* put(action(does.EDIT_PACKAGES_FAILURE, { isGone: isGone(error) }));
    }
  });

function* managedId() {
  return (yield* select(coachingOf)).selectedCoach?.id;
}

/** A second try must not fail because the first one has removed it. */
const deletePackageOnce = (coachId: number, packageId: number) =>
  doOnce({
    send: () => CoachService.deletePackage(coachId, packageId),
    isDone: async () => {
      const left = await CoachService.getPackagesByCoachId(coachId);
      return left.every(({ id }) => id !== packageId);
    },
    whether: 'the package was removed',
    what: { coachId, packageId },
    isRefund: true,
  });

export const deletePackage = () =>
  oneAtATimePer(
    does.DELETE_PACKAGE_REQUEST,
    ({ packageId }) => packageId,
    function* ({ packageId, ...request }) {
      const coachId = request.coachId ?? (yield* managedId());
      if (!coachId) return;
      try {
        yield* call(deletePackageOnce, coachId, packageId);
        yield* put(does.navigateEditPackages(coachId));
        return DONE;
      } catch (error) {
        noteFailure(error);
        if (isGone(error)) yield* put(does.navigateEditPackages(coachId));
        return failed(error);
      }
    },
  );
