/*
 * Draws an optional icon and a text on one line with an optional caption below, and takes the
 * width that the switch leaves free. Icons are centred in a box 20 wide, so labels start at the
 * same place beside icons of 18 and of 20.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { GutterWidth } from '@/foundation/grid';
import { IconWrapper } from '@/ui/icons/IconWrapper';
import { TextBody, TextCaption } from '@/ui/text/texts';
import type { RowIconInfo } from './RowIcon';

interface IconLabelProps {
  value?: string;
  subtext?: string;
  /**
   * Just the picture and its size are used; `onPress` and `label` have no effect here.
   */
  icon?: RowIconInfo;
  /**
   * Goes on the line of icon and value, not on the caption or the outer box.
   */
  style?: StyleProp<ViewStyle>;
}

/** The left side of the rows that end in a switch. */
export function IconLabel({ value, subtext, icon, style }: IconLabelProps) {
  return (
    <View style={{ flex: 1, paddingVertical: 8, paddingRight: 12 }}>
      <View style={[{ flexDirection: 'row', alignItems: 'center' }, style]}>
        {icon ? (
          <View
            style={{ width: 20, height: 20, justifyContent: 'center', alignItems: 'center', marginRight: GutterWidth }}
          >
            <IconWrapper height={icon.height} name={icon.url} width={icon.width} />
          </View>
        ) : null}
        <TextBody style={{ flexShrink: 1, lineHeight: 20 }}>{value}</TextBody>
      </View>
      {subtext ? <TextCaption style={{ marginTop: 2 }}>{subtext}</TextCaption> : null}
    </View>
  );
}
