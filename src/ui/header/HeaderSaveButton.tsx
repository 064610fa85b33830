import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import type { RouteName } from '@/foundation/navigation/routes';
import type { HeaderSaveParams } from '@/foundation/navigation/screens';
import * as navigator from '@/foundation/navigation/service';
import { TextBody } from '@/ui/text/texts';
import { HeaderTouch } from './HeaderTouch';

export interface HeaderSaveButtonProps {
  navigation?: { navigate: (name: string, params?: object) => void };
  route: { params?: object };
  text?: string;
  /** Drawn in place of the text, which then only names the button. */
  icon?: ReactNode;
  /** Opens this route in place of calling `save`. */
  navigateTo?: RouteName;
  navigateToProps?: object;
}

export function HeaderSaveButton(props: HeaderSaveButtonProps) {
  const { navigation = navigator, route, text = 'Save', icon, navigateTo, navigateToProps } = props;
  const { save, disabled = true, isBusy = false }: HeaderSaveParams = route.params ?? {};

  const label = icon ?? <TextBody color={disabled ? 'gray6' : 'primary8'}>{text}</TextBody>;
  return (
    <HeaderTouch
      accessibilityLabel={text}
      aria-busy={isBusy}
      disabled={disabled}
      onPress={() => (navigateTo ? navigation.navigate(navigateTo, navigateToProps) : save?.())}
      style={[styles.button, disabled && icon ? styles.disabledIcon : null]}
      testID="test-save-button"
    >
      {isBusy ? <ActivityIndicator accessibilityLabel="Loading" color={ColorSet.gray5} /> : label}
    </HeaderTouch>
  );
}

const styles = StyleSheet.create({
  button: { height: 30, backgroundColor: ColorSet.white },
  disabledIcon: { opacity: 0.3 },
});
