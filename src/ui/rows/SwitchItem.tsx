import { TextBody } from '@/ui/text/texts';
import { RowFrame } from './RowFrame';
import { Switch, type SwitchProps } from './Switch';

export interface SwitchItemProps extends Pick<SwitchProps, 'onPress' | 'disabled'> {
  text?: string;
  on?: boolean | null;
}

/** A bare label with a switch, for pages that have margins of their own. */
export function SwitchItem({ text, on, onPress, disabled }: SwitchItemProps) {
  return (
    <RowFrame hideBottomBorder style={{ marginHorizontal: 0 }}>
      <TextBody style={{ flexShrink: 1 }}>{text}</TextBody>
      <Switch accessibilityLabel={text} disabled={disabled} isOn={on} onPress={onPress} />
    </RowFrame>
  );
}
