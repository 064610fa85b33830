import { View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { getWebURL } from '@/foundation/settings';
import { HeaderPopupCloseButton } from '@/ui/header/HeaderPopupCloseButton';
import { useScreenLoading } from '@/ui/loading/use-screen-loading';
import { PageModal } from '@/ui/modal/PageModal';
import { WebView } from '@/ui/web-view/WebView';

const HELP_CENTER_URL = process.env.EXPO_PUBLIC_HELP_CENTER_URL || getWebURL();

interface SupportPageProps {
  visible: boolean;
  close: () => void;
}

/** The help centre, over the page that the user needs help with. */
export function SupportPage({ visible, close }: SupportPageProps) {
  return (
    <PageModal accessibilityLabel="Help center" onClose={close} visible={visible}>
      <View style={{ alignItems: 'flex-start', margin: SectionMargin, marginBottom: 20 }}>
        <HeaderPopupCloseButton onPress={close} />
      </View>
      <HelpCenter />
    </PageModal>
  );
}

function HelpCenter() {
  const { setLoading, render } = useScreenLoading(true);
  return (
    <View style={{ flex: 1 }}>
      <WebView onLoadEnd={() => setLoading(false)} uri={HELP_CENTER_URL} />
      {render()}
    </View>
  );
}
