import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { useWindowInsets } from '@/platform/device-shape';
import { system } from '@/platform/system';
import { AboveSystemButtons } from '@/ui/layout/AboveSystemButtons';
import { PageTop } from '@/ui/layout/TopSpace';
import { PendingLayer } from '@/ui/loading/PendingLayer';
import { KitModal } from './KitModal';

interface PageModalProps {
  visible: boolean;
  /** The back button, or Escape. */
  onClose: () => void;
  onModalHide?: () => void;
  accessibilityLabel: string;
  /** Built anew each time the page opens. */
  children: ReactNode;
}

/** A white page that slides over the whole screen. */
export function PageModal({ onClose, children, ...rest }: PageModalProps) {
  const paddingTop = useWindowInsets().top;
  return (
    <KitModal {...rest} backdropOpacity={0} onBackdropPress={onClose} placement="bottom">
      <View style={{ flex: 1, paddingTop, backgroundColor: ColorSet.white }}>
        <PageTop value={paddingTop}>
          <AboveSystemButtons>{children}</AboveSystemButtons>
        </PageTop>
      </View>
      {/* The page hides the app's own spinner, except on iOS. */}
      {system === 'ios' ? null : <PendingLayer testID="page-pending-layer" />}
    </KitModal>
  );
}
