/*
 * Draws a short caption in a gray chip of fixed height, with an optional border.
 */
import { View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { TextCaption } from '@/ui/text/texts';

export interface TagProps {
  text?: string;
  /** `TextCaption` size index. */
  size?: number;
  showBorder?: boolean;
  marginBottom?: number;
}

/** A small label chip. */
export function Tag({ text, size = 0, showBorder = true, marginBottom = 8 }: TagProps) {
  // The right and bottom margins space chips that sit in a wrapping row. The height stays 24 with
  // or without the border, but the chip gets 2 narrower without it.
  return (
    <View
      style={{
        height: 24,
        justifyContent: 'center',
        paddingHorizontal: 6,
        marginRight: 8,
        marginBottom,
        borderRadius: 2,
        borderWidth: showBorder ? 1 : 0,
        borderColor: ColorSet.gray7,
        backgroundColor: ColorSet.gray8,
      }}
    >
      <TextCaption color="gray4" size={size} style={{ textAlign: 'center' }} weight={2}>
        {text}
      </TextCaption>
    </View>
  );
}
