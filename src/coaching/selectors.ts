import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '@/foundation/store/state';
import { selectedGroupOf } from '@/groups/selectors';
import type { PackageInfo } from './records';

/** The wizard of a new listing, and the listing that is being managed. */
export const coachingOf = ({ ui }: RootState) => ui.coaching;

/** Filtered by group, because the store may still hold the listings of the previously selected one. */
export const coachesOfSelectedGroup = createSelector(
  [({ entities }: RootState) => entities.coaching.coaches, selectedGroupOf],
  (coaches, selected) => coaches.filter(({ group }) => group.id === selected?.id),
);

const NO_PACKAGES: PackageInfo[] = [];

/** The packages that were last read for this listing's package editor. */
export const editPackagesOf =
  (coachId?: number) =>
  ({ ui }: RootState) =>
    ui.coaching.editPackagesOf === coachId ? ui.coaching.editPackages : NO_PACKAGES;

/** The loading state of the group's listings. */
export function coachListPhaseOf(state: RootState): 'loading' | 'ready' | 'failed' {
  const { fetchingCoachList, coachListFailed } = coachingOf(state);
  if (fetchingCoachList) return 'loading';
  return coachListFailed ? 'failed' : 'ready';
}
