import { View } from 'react-native';
import { useScreenLoading } from '@/ui/loading/use-screen-loading';
import { WebView, type WebViewProps } from '@/ui/web-view/WebView';

/** The card processor's pages, dimmed until the first of them has loaded. */
export function ProcessorPage(props: Omit<WebViewProps, 'onLoadEnd'>) {
  const { setLoading, render } = useScreenLoading(true);
  return (
    <View style={{ flex: 1 }}>
      <WebView {...props} onLoadEnd={() => setLoading(false)} />
      {render()}
    </View>
  );
}
