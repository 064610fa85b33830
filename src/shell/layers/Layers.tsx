import { useDeferredValue } from 'react';
import { NotificationCurtain } from '@/notifications/banner/NotificationCurtain';
import { PendingLayer } from '@/ui/loading/PendingLayer';
import { ForceUpdateLayer } from './ForceUpdateLayer';
import { GlobalConfirmModal } from './GlobalConfirmModal';
import { GlobalShareModal } from './GlobalShareModal';
import { NetworkCurtain } from './NetworkCurtain';

/** What may stand above every screen, from the bottom to the top. Each layer follows its own field of the store. */
export function Layers() {
  // The first screen is drawn first: it does not wait for the layers' code.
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
