import { View } from 'react-native';
import type { ColorKey } from '@/foundation/colors';
import { TextCaption } from '@/ui/text/texts';

export interface LengthHintProps {
  minLength?: number;
  maxLength?: number;
  minTextColor?: ColorKey;
  /** Shows how much of the longest text is used. */
  measured?: boolean;
}

export function LengthHint(props: LengthHintProps & { length: number }) {
  const { length, minLength, maxLength, measured } = props;
  const isLongEnough = minLength !== undefined && length >= minLength;
  const { minTextColor = isLongEnough ? 'secondary9' : 'gray4' } = props;
  return (
    <View style={{ flexDirection: 'row', justifyContent: 'space-between', minHeight: 15, marginTop: 4 }}>
      <TextCaption color={minTextColor} size={1}>
        {minLength === undefined ? '' : `Minimum ${minLength} characters`}
      </TextCaption>
      {measured ? (
        <TextCaption size={1} testID="test-measured-length">
          {`${length}/${maxLength ?? ''}`}
        </TextCaption>
      ) : null}
    </View>
  );
}
