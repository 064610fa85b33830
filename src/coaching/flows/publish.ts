import { call, put, select } from 'typed-redux-saga';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { DONE, failed, TOLD } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { statusOf } from '@/foundation/http/failure';
import { required } from '@/foundation/http/required';
import { writeOnce } from '@/foundation/http/write-once';
import { navigate, popToTop } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { clearCoachData } from '@/foundation/storage/coach-draft';
import { orElse, quietly } from '@/foundation/storage/quietly';
import { COACH_LISTED_TWICE } from '@/foundation/text/messages';
import { payoutAccountOf } from '@/payments/selectors';
import * as does from '../actions';
import { requestOfPackage } from '../package-request';
import type { CoachFormData, PackageInfo, PackageRequest } from '../records';
import { coachingOf } from '../selectors';
import { CoachService } from '../service';
import { createPackageOnce, isSame } from './packages';
import { wizardGroup, writeDraft } from './stored-draft';
import { knowPayoutAccount } from './wizard';

export const createCoaching = () => oneAtATime(does.CREATE_COACHING_PACKAGE_REQUEST, () => whilePending(publish()));

function* publish() {
  yield* knowPayoutAccount();
  const account = yield* select(payoutAccountOf);
  if (account === undefined) return failed();
  if (!account) {
    // Without a payout account nothing is published. The result page says so, and the draft is kept.
    yield* call(() => navigate('CoachCreated'));
    return TOLD;
  }
  const groupId = yield* wizardGroup();
  if (!groupId) return;
  const { createCoachData, createPackages, createdCoachId } = yield* select(coachingOf);
  try {
    const coachId = createdCoachId ?? (yield* call(createListingOnce, groupId, createCoachData));
    // A new listing has no packages yet.
    const listed = createdCoachId ? yield* call(CoachService.getPackagesByCoachId, coachId) : [];
    const problem = yield* sendPackages(coachId, lacking(listed, createPackages), listed);
    const coach = yield* call(() => orElse(CoachService.getCoachById(groupId, coachId), null));
    yield* call(popToTop);
    // The back end also accepts the ids in place of the slugs.
    const slugs = { coachSlug: coach?.slug ?? String(coachId), groupSlug: coach?.group.slug ?? String(groupId) };
    yield* call(() => navigate('CoachCreated', slugs));
    if (problem) yield* put(openGlobalConfirmModal({ text: problem }));
    else yield* call(() => quietly(clearCoachData()));
    yield* put(does.removeCoachInProgress());
    return DONE;
  } catch (error) {
    noteFailure(error);
    if (createdCoachId || !(yield* call(isListedByOthers, error, groupId, createCoachData))) return failed(error);
    yield* put(openGlobalConfirmModal({ text: COACH_LISTED_TWICE }));
    return TOLD;
  } finally {
    yield* put(does.getGroupCoaches());
  }
}

/** A group lists each coach once. A listing of this coach without packages is what an earlier try has left. */
const createListingOnce = (groupId: number, data: CoachFormData) =>
  writeOnce<number>({
    send: async () => required(await CoachService.createCoaching(groupId, data)),
    find: async () => {
      const listings = await CoachService.getCoachesByGroupId(groupId);
      const listing = listings.find(({ memberId }) => memberId === data.memberId);
      if (!listing) return undefined;
      return (await CoachService.getPackagesByCoachId(listing.id)).length === 0 ? listing.id : undefined;
    },
    whether: 'your listing was published',
    what: { groupId, data },
  });

/** Whether a new listing was refused because another admin has listed the same coach meanwhile. */
async function isListedByOthers(error: unknown, groupId: number, { memberId }: CoachFormData): Promise<boolean> {
  if ((statusOf(error) ?? 500) >= 500) return false;
  const listings = await quietly(CoachService.getCoachesByGroupId(groupId));
  return listings?.some((listing) => listing.memberId === memberId) ?? false;
}

/** The packages that the listing lacks. One whose answer was lost may be in it all the same. */
const lacking = (listed: PackageInfo[], packages: PackageRequest[]) =>
  packages.filter((request) => !listed.some((offer) => isSame(requestOfPackage(offer), request)));

/**
 * Saves the packages of a new listing, and returns what to tell the user if some were not saved. The stored draft keeps those that
 * the listing still lacks, so that neither a failure nor a restart loses one.
 */
function* sendPackages(coachId: number, packages: PackageRequest[], listed: PackageInfo[]) {
  const lost: PackageRequest[] = [];
  yield* writeDraft({ coachId });
  for (const [index, request] of packages.entries()) {
    if (!(yield* call(() => quietly(createPackageOnce(coachId, request, listed))))) lost.push(request);
    yield* writeDraft({ coachId, packages: [...lost, ...packages.slice(index + 1)] });
  }
  if (lost.length === 0) return;
  // The connection may be back only now.
  const current = yield* call(() => quietly(CoachService.getPackagesByCoachId(coachId)));
  const left = lacking(current ?? [], lost);
  if (left.length === 0) return;
  yield* writeDraft({ coachId, packages: left });
  return keptText(left, current !== undefined);
}

const keptText = (packages: PackageRequest[], isKnown: boolean) => {
  const problem = isKnown
    ? 'These packages could not be saved'
    : 'We could not check whether these packages were saved';
  const names = packages.map(({ name }) => name).join(', ');
  return `${problem}: ${names}. They are kept under "Manage listings", where you can publish them again.`;
};
