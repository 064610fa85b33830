import { View } from 'react-native';
import { RowHeight } from '@/foundation/grid';
import { TextBody } from '@/ui/text/texts';
import { Switch, type SwitchProps } from './Switch';

export interface SwitchItemProps extends Pick<SwitchProps, 'onPress' | 'disabled'> {
  text?: string;
  on?: boolean | null;
}

/** A bare label with a switch, for pages that have margins of their own. */
export function SwitchItem({ text, on, onPress, disabled }: SwitchItemProps) {
  return (
    <View
      style={{
        width: '100%',
        minHeight: 7 * RowHeight,
        flexDirection: 'row',
        justifyContent: 'space-between',
        alignItems: 'center',
      }}
    >
      <TextBody style={{ flexShrink: 1 }}>{text}</TextBody>
      <Switch accessibilityLabel={text} disabled={disabled} isOn={on} onPress={onPress} />
    </View>
  );
}
