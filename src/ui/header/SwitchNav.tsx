import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { type ColorKey, ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { system } from '@/platform/system';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextBody } from '@/ui/text/texts';

export interface SwitchNavItem<Value> {
  label: string;
  value: Value;
  /** Stands after the label. */
  icon?: ReactNode;
  /** What the icon says. */
  iconLabel?: string;
}

export interface SwitchNavProps<Value> {
  items: readonly SwitchNavItem<Value>[];
  active: Value;
  /** Called with the pressed tab's value, the active one's too. */
  onChange: (value: Value) => void;
  /** False: each tab is as wide as its label. */
  flexEqually?: boolean;
  withShadow?: boolean;
  fullWidth?: boolean;
  withBorder?: boolean;
  /** Of the active tab. */
  color?: ColorKey;
  style?: StyleProp<ViewStyle>;
}

/** What a screen reader calls a tab. iOS has no such role, so there the name says what it is, as in the app's tab bar. */
function nameOf({ label, iconLabel }: SwitchNavItem<unknown>, index: number, count: number) {
  const name = iconLabel ? `${label}, ${iconLabel}` : label;
  return system === 'ios' ? `${name}, tab, ${index + 1} of ${count}` : name;
}

/** The tabs above a list. The owner moves `active`. */
export function SwitchNav<Value extends string | number>(props: SwitchNavProps<Value>) {
  const { items, active, onChange, flexEqually = true, withShadow = true, fullWidth = false, withBorder } = props;
  const { color = 'primary8', style } = props;
  const inset = !fullWidth && styles.inset;
  const tabs = items.map((item, index) => {
    const { label, value, icon } = item;
    const isActive = value === active;
    return (
      <Pressable
        accessibilityLabel={nameOf(item, index, items.length)}
        accessibilityRole="tab"
        aria-selected={isActive}
        key={value}
        onPress={() => onChange(value)}
        style={[
          styles.tab,
          flexEqually ? styles.equal : styles.own,
          isActive && { borderBottomWidth: 3, borderBottomColor: ColorSet[color] },
        ]}
      >
        <TextBody
          color={isActive ? color : 'gray6'}
          // The tabs share one line, as those of the system do, which don't grow either.
          maxFontSizeMultiplier={1.3}
          numberOfLines={1}
          size={1}
          weight={isActive ? 1 : 0}
        >
          {label}
        </TextBody>
        {icon}
      </Pressable>
    );
  });
  return (
    <View
      accessibilityRole="tablist"
      style={[styles.bar, flexEqually && inset, withBorder && styles.border, withShadow && styles.shadow, style]}
    >
      {flexEqually ? (
        tabs
      ) : (
        // The margins scroll along, so that tabs without room can be seen to run on beyond the screen's edge.
        <ScrollView contentContainerStyle={[styles.spread, inset]} horizontal showsHorizontalScrollIndicator={false}>
          {tabs}
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    width: '100%',
    minHeight: 40,
    backgroundColor: ColorSet.white,
  },
  spread: { flexGrow: 1, justifyContent: 'space-between' },
  inset: { paddingHorizontal: SectionMargin },
  border: { borderBottomWidth: 1, borderBottomColor: ColorSet.gray7 },
  shadow: {
    shadowColor: ColorSet.gray7,
    shadowOffset: { width: 0, height: 4 },
    shadowOpacity: 0.8,
    shadowRadius: 10,
    elevation: 5,
    // Above the list under it, which is drawn later.
    zIndex: 1,
  },
  tab: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', minHeight: 40 },
  equal: { flex: 1 },
  own: { paddingHorizontal: 10 },
});
