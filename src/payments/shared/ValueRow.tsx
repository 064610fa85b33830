import { View } from 'react-native';
import type { ColorKey } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { PaymentPicker } from '@/ui/inputs/PaymentPicker';

interface ValueRowProps {
  label: string;
  /** Without one the row shows a dash; an empty one leaves the place empty. */
  value?: string;
  color?: ColorKey;
  onPress?: () => void;
}

/** A fact about the payout account. An arrow shows that it leads somewhere. */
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
