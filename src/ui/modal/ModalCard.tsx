import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { useBottomInset, useWindowInsets } from '@/platform/device-shape';

interface ModalCardProps {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** The white card in a dialog or a picker, clear of the window's edges. What scrolls in it shrinks in a low window. */
export function ModalCard({ children, style, testID }: ModalCardProps) {
  const paddingTop = Math.max(SectionMargin, useWindowInsets().top);
  const paddingBottom = Math.max(SectionMargin, useBottomInset());
  return (
    <View style={[styles.margin, { paddingTop, paddingBottom }]}>
      <View style={[styles.card, style]} testID={testID}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  margin: { width: '100%', maxHeight: '100%', paddingHorizontal: SectionMargin, pointerEvents: 'box-none' },
  card: { width: '100%', flexShrink: 1, borderRadius: 4, backgroundColor: ColorSet.white },
});
