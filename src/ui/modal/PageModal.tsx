import { type ReactNode, useContext } from 'react';
import { View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { ColorSet } from '@/foundation/colors';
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
  const paddingTop = useContext(SafeAreaInsetsContext)?.top ?? 0;
  return (
    <KitModal {...rest} backdropOpacity={0} onBackdropPress={onClose} placement="bottom">
      <View style={{ flex: 1, paddingTop, backgroundColor: ColorSet.white }}>{children}</View>
    </KitModal>
  );
}
