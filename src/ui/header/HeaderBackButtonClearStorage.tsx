import { goBack } from '@/foundation/navigation/service';
import { quietly } from '@/foundation/storage/quietly';
import { clearAuthTokens } from '@/foundation/storage/tokens';
import { Icon } from '@/ui/icons/Icon';
import { backIconOf, type HeaderBackButtonProps } from './HeaderBackButton';
import { HeaderTouch } from './HeaderTouch';

/**
 * Forgets the stored tokens, and goes back.
 * @unused `HeaderBackButton` is the usual one.
 */
export function HeaderBackButtonClearStorage(props: Pick<HeaderBackButtonProps, 'navigation' | 'theme' | 'type'>) {
  const { navigation = { goBack }, type } = props;
  const isCross = type === 'cross';
  return (
    <HeaderTouch
      accessibilityLabel={isCross ? 'Close' : 'Back'}
      onPress={() => {
        void quietly(clearAuthTokens());
        navigation.goBack();
      }}
      style={{ width: 30, height: 30, marginLeft: isCross ? 40 : 27 }}
    >
      <Icon name={backIconOf(props)} size={isCross ? 12 : 20} />
    </HeaderTouch>
  );
}
