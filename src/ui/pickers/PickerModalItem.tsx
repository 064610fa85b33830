/*
 * A labelled row for a picker, with room for an icon on either side. The press, the closing and
 * the outer style are handed on to `PickerRow` unchanged.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TextBody } from '@/ui/text/texts';
import { PickerRow, type PickerRowProps } from './PickerRow';

export interface PickerModalItemProps extends Pick<PickerRowProps, 'onPress' | 'closesFirst' | 'style'> {
  label: string;
  leftIcon?: ReactNode;
  rightIcon?: ReactNode;
}

/**
 * An icon that is left out takes no space, so the label then starts at the row's own padding. The
 * label's `flex: 1` fills the rest and pushes `rightIcon` to the far edge.
 */
export function PickerModalItem({ label, leftIcon, rightIcon, ...row }: PickerModalItemProps) {
  return (
    <PickerRow {...row}>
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
