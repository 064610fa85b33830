import { WebView as SystemWebView } from 'react-native-webview';
import { logger } from '@/foundation/reporting/logger';

export interface WebViewProps {
  uri: string;
  /** Loading has ended, successfully or not. */
  onLoadEnd?: () => void;
  /** Each address that the view comes to, on phones more than once. A browser tells only those of the app's own origin. */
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
      // What this list leaves out would be handed to the system, which opens other apps.
      originWhitelist={['*']}
      source={{ uri }}
    />
  );
}
