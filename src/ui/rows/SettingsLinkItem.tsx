/*
 * Puts a label and, unless `hideIcon` is set, an arrow into a `RowFrame`, which draws the rule and
 * handles the press. Without `onPress` the row is a plain box, though the arrow still shows.
 */
import type { ColorKey } from '@/foundation/colors';
import { Icon } from '@/ui/icons/Icon';
import { TextBody } from '@/ui/text/texts';
import { RowFrame } from './RowFrame';

export interface SettingsLinkItemProps {
  value?: string;
  onPress?: () => void;
  hideBottomBorder?: boolean;
  textColor?: ColorKey;
  /** Leaves out the arrow. */
  hideIcon?: boolean;
}

/** A label that leads to another screen. */
export function SettingsLinkItem({ value, textColor, hideIcon, ...frame }: SettingsLinkItemProps) {
  return (
    <RowFrame {...frame}>
      <TextBody color={textColor} style={{ flexShrink: 1, paddingVertical: 8 }}>
        {value}
      </TextBody>
      {hideIcon ? null : <Icon height={10} name="rightArrow" style={{ marginLeft: 12 }} width={6} />}
    </RowFrame>
  );
}
