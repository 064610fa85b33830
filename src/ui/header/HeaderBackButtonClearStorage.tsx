import { clearAuthTokens } from '@/foundation/storage/tokens';
import { HeaderBackButton, type HeaderBackButtonProps } from './HeaderBackButton';

/** Goes back without the stored tokens. */
export const HeaderBackButtonClearStorage = (props: Pick<HeaderBackButtonProps, 'navigation' | 'theme' | 'type'>) => (
  <HeaderBackButton {...props} onPress={() => void clearAuthTokens()} />
);
