import { WebView as SystemWebView } from 'react-native-webview';
import { logger } from '@/foundation/reporting/logger';

export interface WebViewProps {
  uri: string;
  /** Loading has ended, successfully or not. */
  onLoadEnd?: () => void;
  /**
   * Called for each URL that the view navigates to, on phones possibly more than once. Browsers report same-origin URLs
   * only.
   */
  onAddress?: (address: string) => void;
}

const PAGE = /^(https?|about):/i;

/** A web page inside the app. Links to other apps and files do nothing. */
export function WebView({ uri, onLoadEnd, onAddress }: WebViewProps) {
  return (
    <SystemWebView
      applicationNameForUserAgent="QUORVEL:App"
      onLoadEnd={onLoadEnd}
      onMessage={({ nativeEvent }) => logger(nativeEvent.data)}
      onNavigationStateChange={({ url }) => onAddress?.(url)}
      onShouldStartLoadWithRequest={({ url }) => PAGE.test(url)}
      // URLs outside the whitelist would be passed to the system, which opens other apps.
      originWhitelist={['*']}
      source={{ uri }}
    />
  );
}
