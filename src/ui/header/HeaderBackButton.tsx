import { NavigationContext } from '@react-navigation/native';
import { use } from 'react';
import { StyleSheet } from 'react-native';
import { inTurn } from '@/foundation/navigation/drafts';
import * as navigator from '@/foundation/navigation/service';
import { expectNextPress } from '@/platform/PressGuard';
import { Icon } from '@/ui/icons/Icon';
import { TextBody } from '@/ui/text/texts';
import { HeaderTouch } from './HeaderTouch';

export interface HeaderBackButtonProps {
  /** The screen's navigation; defaults to the app's navigation service. */
  navigation?: { goBack: () => void; popToTop?: () => void };
  /** Stands beside the arrow. */
  text?: string;
  theme?: 'white' | 'black';
  type?: 'cross';
  /** Back to the stack's first screen. */
  toTop?: boolean;
  /** Runs after navigating back: not while a draft keeps the user on the screen. */
  onPress?: () => void;
  /** Skips the navigation: `onPress` decides where to go. */
  override?: boolean;
}

export const backIconOf = ({ theme, type }: Pick<HeaderBackButtonProps, 'theme' | 'type'>) =>
  `iconOutline${theme === 'white' ? 'Gray9' : 'Gray2'}Navigation${type === 'cross' ? 'Close' : 'Back'}` as const;

export function HeaderBackButton(props: HeaderBackButtonProps) {
  const { navigation = navigator, text, type, toTop, onPress, override = false } = props;
  const isCross = type === 'cross';
  const screen = use(NavigationContext);

  const press = () => {
    // A second press, while the screen slides away, would close the one below too.
    if (screen?.isFocused() === false) return;
    if (!isCross) expectNextPress();
    if (!override) {
      if (toTop) navigation.popToTop?.();
      else navigation.goBack();
    }
    inTurn(() => onPress?.());
  };

  return (
    <HeaderTouch
      accessibilityLabel={isCross ? 'Close' : 'Back'}
      onPress={press}
      style={[styles.row, { width: isCross ? 62 : 56 }]}
      testID="test-ripple"
    >
      <Icon name={backIconOf(props)} size={20} />
      {text ? <TextBody>{text}</TextBody> : null}
    </HeaderTouch>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'flex-start', gap: 4, height: 30 },
});
