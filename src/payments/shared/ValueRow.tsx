import { View } from 'react-native';
import type { ColorKey } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { PaymentPicker } from '@/ui/inputs/PaymentPicker';

interface ValueRowProps {
  label: string;
  /** Undefined shows a dash; an empty string shows nothing. */
  value?: string;
  color?: ColorKey;
  onPress?: () => void;
}

/** A label and its value. A pressable row also has an arrow. */
export function ValueRow({ label, value = '-', color, onPress }: ValueRowProps) {
  return (
    <View style={{ marginHorizontal: SectionMargin, paddingTop: 12 }}>
      <PaymentPicker
        disableIcon={!onPress}
        header={label}
        iconType="right"
        onPress={onPress}
        placeholder=" "
        type="inline-static"
        value={value}
        valueColor={color}
      />
    </View>
  );
}
