import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { useWindowInsets } from '@/platform/device-shape';
import { PageTop } from '@/ui/layout/TopSpace';
import { KitModal } from './KitModal';

interface PageModalProps {
  visible: boolean;
  /** The phone's back button, or Escape. */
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
        <PageTop value={paddingTop}>{children}</PageTop>
      </View>
    </KitModal>
  );
}
