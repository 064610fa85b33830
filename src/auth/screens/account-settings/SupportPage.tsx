import { View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { HELP_CENTER_URL } from '@/foundation/settings';
import { HeaderPopupCloseButton } from '@/ui/header/HeaderPopupCloseButton';
import { PageModal } from '@/ui/modal/PageModal';
import { WebPage } from '@/ui/web-view/WebPage';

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
      <WebPage uri={HELP_CENTER_URL} />
    </PageModal>
  );
}
