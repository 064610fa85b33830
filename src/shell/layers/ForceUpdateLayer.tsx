import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { openAppStore } from '@/foundation/common/open-app-store';
import { EUpdateAvailableState } from '@/foundation/enums';
import { handleAlert } from '@/foundation/reporting/alert';
import { useAppSelector } from '@/foundation/store/hooks';
import { WindowOverlay } from '@/platform/WindowOverlay';

const ALERT_RETURNS_AFTER_MS = 500;

/** Blocks the app while an update is mandatory. The user can only open the app store. */
export function ForceUpdateLayer() {
  const isForced = useAppSelector((state) => state.common.updateAvailable === EUpdateAvailableState.Force);
  const [isArmed, setArmed] = useState(true);

  useEffect(() => {
    if (!isForced || !isArmed) return;
    const update = () => {
      openAppStore();
      setArmed(false);
      setTimeout(() => setArmed(true), ALERT_RETURNS_AFTER_MS);
    };
    handleAlert(
      'New Version Available',
      'A new QUORVEL update is now available. Update and experience a faster and better QUORVEL.',
      [{ text: 'Update QUORVEL', onPress: update }],
      { cancelable: false },
    );
  }, [isForced, isArmed]);

  return isForced ? (
    <WindowOverlay>
      <View style={styles.dim} testID="force-update" />
    </WindowOverlay>
  ) : null;
}

const styles = StyleSheet.create({
  dim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.7)' },
});
