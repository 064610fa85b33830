import { Pressable } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { TextCaption } from '@/ui/text/texts';
import { toggleState } from './toggle-state';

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
      {...(onPress && toggleState(selected))}
      accessibilityRole={onPress ? 'button' : undefined}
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
