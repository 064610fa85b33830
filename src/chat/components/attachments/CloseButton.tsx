/*
 * Draws a bordered white square with a close icon in its middle. The theme's container style comes
 * last, so it can override the square's own look.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { Icon } from '@/ui/icons/Icon';
import { css } from '../../theme/css';
import { themed, useChatTheme } from '../../theme/themed';

function CloseButtonView() {
  return (
    <View style={[styles.square, css(useChatTheme().closeButton.container)]}>
      <Icon name="close-round" size={20} />
    </View>
  );
}
CloseButtonView.themePath = 'closeButton';

/** Only the appearance; the parent handles the press. */
export const CloseButton = memo(themed<object>(CloseButtonView));

/**
 * The border counts towards the 30, so the icon of 20 has (30 - 2 - 20) / 2 = 4 free on each side.
 */
const styles = StyleSheet.create({
  square: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 3,
    borderColor: 'rgba(0,0,0,0.1)',
    backgroundColor: ColorSet.white,
  },
});
