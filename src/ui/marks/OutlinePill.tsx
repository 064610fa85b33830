import { Pressable } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { TextCaption } from '@/ui/text/texts';

export interface OutlinePillProps {
  text?: string;
  selected?: boolean;
  /** Without it the chip only shows something. */
  onPress?: () => void;
}

/** An outlined choice chip. */
export function OutlinePill({ text, selected, onPress }: OutlinePillProps) {
  const held = selected ? ColorSet.white : ColorSet.secondary9;
  return (
    <Pressable
      accessibilityRole={onPress ? 'button' : undefined}
      // The one is for browsers, the other for phones.
      aria-pressed={!!selected}
      aria-selected={!!selected}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => ({
        height: 32,
        justifyContent: 'center',
        alignItems: 'center',
        paddingHorizontal: 10,
        marginRight: 8,
        marginBottom: 8,
        borderRadius: 4,
        borderWidth: 1,
        borderColor: selected ? ColorSet.secondary9 : ColorSet.gray7,
        backgroundColor: pressed ? held : undefined,
      })}
    >
      <TextCaption color={selected ? 'secondary9' : 'gray4'}>{text}</TextCaption>
    </Pressable>
  );
}
