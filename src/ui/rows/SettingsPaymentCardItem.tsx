import { useState } from 'react';
import { View } from 'react-native';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { TextBody } from '@/ui/text/texts';
import { RowFrame, type RowFrameProps } from './RowFrame';
import { RowIcon, type RowIconInfo } from './RowIcon';

export interface SettingsPaymentCardItemProps
  extends Pick<RowFrameProps, 'hideBottomBorder' | 'isParentMax' | 'onPress'> {
  value?: string;
  /** The card brand's logo. */
  leftIcon?: RowIconInfo;
  rightText?: string;
  /** Offers the menu where a press has nothing else to do. */
  showMenu?: boolean;
  setDefaultCard?: () => void;
  onRemovePress?: () => void;
}

/** A saved card, with a menu to make it the default one or to remove it. */
export function SettingsPaymentCardItem(props: SettingsPaymentCardItemProps) {
  const { value, leftIcon, rightText, onPress, showMenu, setDefaultCard, onRemovePress, ...frame } = props;
  const [menuOpen, setMenuOpen] = useState(false);
  const openMenu = showMenu ? () => setMenuOpen(true) : undefined;
  // The logo is part of the row, unless a press on it does something else.
  const logo = leftIcon && { label: value, ...leftIcon, onPress: leftIcon.onPress ?? (onPress && openMenu) };
  return (
    <>
      <RowFrame
        {...frame}
        cardLabel={logo?.onPress && value}
        onPress={onPress ?? openMenu}
        style={{ flexWrap: 'wrap', alignContent: 'center' }}
      >
        <View style={{ flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 20 }}>
          {logo ? <RowIcon icon={logo} /> : null}
          <TextBody>{value}</TextBody>
        </View>
        {rightText ? (
          <TextBody color="primary8" style={{ marginRight: 15 }}>
            {rightText}
          </TextBody>
        ) : null}
      </RowFrame>
      {showMenu ? (
        <PickerModal setModalVisible={setMenuOpen} title="Payment Method" visible={menuOpen}>
          <PickerModalItem label="Set as Default" onPress={setDefaultCard} />
          <PickerModalItem label="Remove" onPress={onRemovePress} />
        </PickerModal>
      ) : null}
    </>
  );
}
