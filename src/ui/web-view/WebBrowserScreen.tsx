import type { HeaderSaveParams } from '@/foundation/navigation/screens';
import { openAddress } from '@/platform/open-address';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { pageAddress, securePageAddress } from './page-address';
import type { WebBrowserParams } from './routes';
import { WebPage } from './WebPage';

interface WebBrowserScreenProps {
  navigation: { setParams: (params: HeaderSaveParams) => void };
  route: { params?: WebBrowserParams };
}

/** A web page inside the app; the header's button opens it in the system's browser. */
export default function WebBrowserScreen({ navigation, route }: WebBrowserScreenProps) {
  const address = pageAddress(route.params?.uri);
  useHeaderButton(navigation, () => openAddress(address));
  return <WebPage uri={securePageAddress(address)} />;
}
