import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { hasHomeIndicator, useBottomInset } from '@/platform/device-shape';

interface BottomBarProps {
  children: ReactNode;
  /** The least free space under the content. Where the safe-area inset is larger, that is used. */
  spaceBelow?: number;
  /** Lies over the end of the page, which leaves room for it. Otherwise it stands under the page. */
  floating?: boolean;
  shadow?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** The white bar at the foot of a screen, for its main buttons. */
export function BottomBar(props: BottomBarProps) {
  const { children, spaceBelow = 16, floating = false, shadow = true, style, testID } = props;
  const inset = useBottomInset();
  const room = { minHeight: hasHomeIndicator && inset > 0 ? 100 : 72, paddingBottom: Math.max(spaceBelow, inset) };
  return (
    <View style={[styles.bar, room, floating && styles.floating, shadow && styles.shadow, style]} testID={testID}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    justifyContent: 'center',
    width: '100%',
    paddingTop: 8,
    paddingHorizontal: SectionMargin,
    backgroundColor: ColorSet.white,
  },
  floating: { position: 'absolute', bottom: 0 },
  shadow: { boxShadow: `0 -2px 13px ${ColorSet.gray7}` },
});
