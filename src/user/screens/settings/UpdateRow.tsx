/*
 * Turns the update state in the store into one settings row, or into nothing when there is no
 * update. The same state picks the subtext and what a press does.
 */
import { useState } from 'react';
import { openAppStore } from '@/foundation/common/open-app-store';
import { EUpdateAvailableState } from '@/foundation/enums';
import { useAppSelector } from '@/foundation/store/hooks';
import { ConfirmModal } from '@/ui/dialogs/ConfirmModal';
import { SettingsIconLinkItem } from '@/ui/rows/SettingsIconLinkItem';

/** Announces a newer release: opens its notes if it is upcoming, otherwise the app store. */
export function UpdateRow() {
  const state = useAppSelector(({ common }) => common.updateAvailable);
  const version = useAppSelector(({ common }) => common.upcomingUpdateVersion);
  const notes = useAppSelector(({ common }) => common.upcomingUpdateInfo);
  const [areNotesOpen, setNotesOpen] = useState(false);

  // This return has to stay below the hooks, which must run in the same order on each render.
  if (state === EUpdateAvailableState.None) return null;
  // Any state besides None and Upcoming counts as released, so a state added to the enum would
  // lead to the app store.
  const isUpcoming = state === EUpdateAvailableState.Upcoming;
  const onUpdatePress = isUpcoming ? () => setNotesOpen(true) : openAppStore;
  return (
    <>
      <SettingsIconLinkItem
        newIcon
        onPress={onUpdatePress}
        subtext={isUpcoming ? 'New update will be available soon' : 'New update available'}
        value={`QUORVEL V ${version ?? ''}`}
      />
      {/* The notes arrive with their line breaks escaped. */}
      <ConfirmModal setVisible={setNotesOpen} text={(notes ?? '').replaceAll('\\n', '\n\n')} visible={areNotesOpen} />
    </>
  );
}
