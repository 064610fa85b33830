/*
 * Draws a filled button whose colours follow `selected`. The outer component takes out the text
 * and hands the other props to the frame, which sets fill, border and accessibility state. A press
 * only calls `onPress`, so the chip changes for good once its owner passes a new `selected`.
 */
import type { PropsWithChildren } from 'react';
import { Pressable } from 'react-native';
import { type ColorKey, ColorSet } from '@/foundation/colors';
import { TextBody } from '@/ui/text/texts';
import { toggleState } from './toggle-state';

export interface PillProps {
  text?: string;
  selected?: boolean;
  onPress?: () => void;
  /** The fill while not selected. */
  inactiveColor?: ColorKey;
  minWidth?: number;
}

/** The frame of a `Pill`. Held down, it shows the fill that a press leads to. */
function PillWrapper(props: Omit<PillProps, 'text'> & PropsWithChildren) {
  const { selected, onPress, inactiveColor = 'white', minWidth, children } = props;
  const on = ColorSet.secondary9;
  const off = ColorSet[inactiveColor];
  // The selection swaps the pair. With gray8 as `inactiveColor`, a chip that is off is gray8 and
  // turns secondary9 while held; one that is on does the reverse.
  const [fill, heldFill] = selected ? [on, off] : [off, on];
  return (
    <Pressable
      {...toggleState(selected)}
      accessibilityHint="pill-button"
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => ({
        minHeight: 32,
        minWidth,
        justifyContent: 'center',
        alignItems: 'center',
        paddingHorizontal: 16,
        marginRight: 9,
        marginBottom: 8,
        borderRadius: 20,
        borderWidth: 1,
        borderColor: selected ? on : ColorSet.gray7,
        backgroundColor: pressed ? heldFill : fill,
      })}
    >
      {children}
    </Pressable>
  );
}

/** A round choice chip. The owner keeps the selection. */
export function Pill({ text, ...frame }: PillProps) {
  return (
    <PillWrapper {...frame}>
      <TextBody color={frame.selected ? 'gray9' : 'gray4'} size={1}>
        {text}
      </TextBody>
    </PillWrapper>
  );
}
