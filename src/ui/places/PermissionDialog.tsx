import { useEffect } from 'react';
import { quietly } from '@/foundation/storage/quietly';
import { setLocationPermissionOn } from '@/foundation/storage/switches';
import { watchReturn } from '@/platform/foreground';
import { openSystemSettings } from '@/platform/system-settings';
import { VerticalConfirmModal } from '@/ui/dialogs/VerticalConfirmModal';

interface PermissionDialogProps {
  visible: boolean;
  hide: () => void;
  /** The user comes back from the system's settings, or from another app. */
  onReturn: () => void;
}

/** Sends the user to the system's settings to let the app know where the device is. */
export function PermissionDialog({ visible, hide, onReturn }: PermissionDialogProps) {
  useEffect(() => (visible ? watchReturn(onReturn) : undefined), [visible, onReturn]);

  return (
    <VerticalConfirmModal
      buttonText="Settings"
      cancel
      onPress={async () => {
        await quietly(setLocationPermissionOn());
        openSystemSettings();
      }}
      setVisible={hide}
      text="Please allow QUORVEL to determine your location, or enter a location to search manually."
      visible={visible}
    />
  );
}
