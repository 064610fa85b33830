import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TextBody } from '@/ui/text/texts';
import { PickerRow } from './PickerRow';

export interface PickerModalItemProps {
  label: string;
  onPress?: () => void;
  leftIcon?: ReactNode;
  rightIcon?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

export function PickerModalItem({ label, onPress, leftIcon, rightIcon, style }: PickerModalItemProps) {
  return (
    <PickerRow onPress={onPress} style={style}>
      {leftIcon ? (
        <View style={[styles.icon, { marginRight: 12 }]} testID="picker-modal-item-left-icon">
          {leftIcon}
        </View>
      ) : null}
      <TextBody style={styles.label}>{label}</TextBody>
      {rightIcon ? (
        <View style={[styles.icon, { marginLeft: 12 }]} testID="picker-modal-item-right-icon">
          {rightIcon}
        </View>
      ) : null}
    </PickerRow>
  );
}

const styles = StyleSheet.create({
  icon: { width: 24, height: 24, justifyContent: 'center', alignItems: 'center' },
  label: { flex: 1 },
});
