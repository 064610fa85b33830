/*
 * Draws a chip in one of two forms, chosen by whether there is an `onPress`. With it the chip is a
 * button that tells screen readers whether it is on; without it, a plain view that has a tick when
 * selected. Neither form keeps state: `selected` comes from the owner and colours both the border
 * and the text.
 */
import type { PropsWithChildren } from 'react';
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { Icon } from '@/ui/icons/Icon';
import { TextCaption } from '@/ui/text/texts';
import { toggleState } from './toggle-state';

export interface OutlinePillProps {
  text?: string;
  selected?: boolean;
  /** Without it the chip only shows something. */
  onPress?: () => void;
}

/** The frame of an `OutlinePill`. */
function OutlinePillWrapper({ selected, onPress, children }: Omit<OutlinePillProps, 'text'> & PropsWithChildren) {
  const look: ViewStyle = {
    minHeight: 32,
    justifyContent: 'center',
    alignItems: 'center',
    paddingHorizontal: 10,
    marginRight: 8,
    marginBottom: 8,
    borderRadius: 4,
    borderWidth: 1,
    borderColor: selected ? ColorSet.secondary9 : ColorSet.gray7,
  };
  // A chip that is neither pressable nor selected is hidden from screen readers, since its words
  // alone would sound as if it applied.
  if (!onPress) {
    return (
      // Only the missing tick says that such a chip doesn't apply.
      <View aria-hidden={!selected} style={[look, styles.fact]}>
        {selected ? <Icon color="secondary9" name="check" size={14} /> : null}
        {children}
      </View>
    );
  }
  // The fill while held: secondary9 for a chip that is off, white for one that is on.
  const held = selected ? ColorSet.white : ColorSet.secondary9;
  return (
    <Pressable
      {...toggleState(selected)}
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [look, pressed && { backgroundColor: held }]}
    >
      {children}
    </Pressable>
  );
}

/** An outlined choice chip. */
export function OutlinePill({ text, ...frame }: OutlinePillProps) {
  return (
    <OutlinePillWrapper {...frame}>
      <TextCaption color={frame.selected ? 'secondary9' : 'gray4'}>{text}</TextCaption>
    </OutlinePillWrapper>
  );
}

const styles = StyleSheet.create({ fact: { flexDirection: 'row', gap: 4 } });
