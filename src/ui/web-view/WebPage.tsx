import { View } from 'react-native';
import { useScreenLoading } from '@/ui/loading/use-screen-loading';
import { WebView, type WebViewProps } from './WebView';

/** A web page that fills the screen, dimmed until it has loaded. */
export function WebPage(props: Omit<WebViewProps, 'onLoadEnd'>) {
  const { setLoading, render } = useScreenLoading(true);
  return (
    <View style={{ flex: 1 }}>
      <WebView {...props} onLoadEnd={() => setLoading(false)} />
      {render()}
    </View>
  );
}
