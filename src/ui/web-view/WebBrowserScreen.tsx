import { View } from 'react-native';
import type { HeaderSaveParams } from '@/foundation/navigation/screens';
import { openAddress } from '@/platform/open-address';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { useScreenLoading } from '@/ui/loading/use-screen-loading';
import { pageAddress } from './page-address';
import type { WebBrowserParams } from './routes';
import { WebView } from './WebView';

interface WebBrowserScreenProps {
  navigation: { setParams: (params: HeaderSaveParams) => void };
  route: { params?: WebBrowserParams };
}

/** A web page inside the app; the header's button opens it in the system's browser. */
export default function WebBrowserScreen({ navigation, route }: WebBrowserScreenProps) {
  const address = pageAddress(route.params?.uri);
  const { setLoading, render } = useScreenLoading(true);
  useHeaderButton(navigation, () => openAddress(address));

  return (
    <View style={{ flex: 1 }}>
      <WebView onLoadEnd={() => setLoading(false)} uri={address} />
      {render()}
    </View>
  );
}
