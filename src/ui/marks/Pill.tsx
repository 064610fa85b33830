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

/** A round choice chip. The owner keeps the selection. */
export function Pill({ text, selected, onPress, inactiveColor = 'white', minWidth }: PillProps) {
  const on = ColorSet.secondary9;
  const off = ColorSet[inactiveColor];
  return (
    <Pressable
      {...toggleState(selected)}
      accessibilityHint="pill-button"
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => ({
        height: 32,
        minWidth,
        justifyContent: 'center',
        alignItems: 'center',
        paddingHorizontal: 16,
        marginRight: 9,
        marginBottom: 8,
        borderRadius: 20,
        borderWidth: 1,
        borderColor: selected ? on : ColorSet.gray7,
        backgroundColor: !selected === pressed ? on : off,
      })}
    >
      <TextBody color={selected ? 'gray9' : 'gray4'} size={1}>
        {text}
      </TextBody>
    </Pressable>
  );
}
