import { View } from 'react-native';
import { useScreenLoading } from '@/ui/loading/use-screen-loading';
import { WebView } from '@/ui/web-view/WebView';

/** A page of the product's web site, for a whole screen. */
export function WebPage({ uri }: { uri: string }) {
  const { setLoading, render } = useScreenLoading(true);
  return (
    <View style={{ flex: 1 }}>
      <WebView onLoadEnd={() => setLoading(false)} uri={uri} />
      {render()}
    </View>
  );
}
