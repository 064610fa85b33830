import { useDeferredValue } from 'react';
import { NotificationCurtain } from '@/notifications/banner/NotificationCurtain';
import { PendingLayer } from '@/ui/loading/PendingLayer';
import { ForceUpdateLayer } from './ForceUpdateLayer';
import { GlobalConfirmModal } from './GlobalConfirmModal';
import { GlobalShareModal } from './GlobalShareModal';
import { NetworkCurtain } from './NetworkCurtain';

/** The overlays above all screens, from bottom to top. Each is controlled by its own field of the store. */
export function Layers() {
  // Skips the first render, so that the first screen does not wait for the layers' code.
  if (useDeferredValue(false, true)) return null;
  return (
    <>
      <PendingLayer />
      <NetworkCurtain />
      <NotificationCurtain />
      <GlobalConfirmModal />
      <GlobalShareModal />
      <ForceUpdateLayer />
    </>
  );
}
