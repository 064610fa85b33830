import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { RowHeight, SectionMargin } from '@/foundation/grid';
import type { ThemePathsInfo } from '@/foundation/photos/image-service';
import { IMAGE_URL } from '@/foundation/settings';
import { HeaderPopupCloseButton } from '@/ui/header/HeaderPopupCloseButton';
import { SwitchNav, type SwitchNavItem } from '@/ui/header/SwitchNav';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { FlatList } from '@/ui/lists/FlatList';
import { PageModal } from '@/ui/modal/PageModal';
import { Notice } from '@/ui/page/Notice';
import { TextSubTitle } from '@/ui/text/texts';

export interface ThemeSelectorModalProps {
  visible: boolean;
  setVisible: (visible: false) => void;
  themes: ThemePathsInfo;
  /** Takes the address of the chosen picture. */
  setPhoto: (address: string) => void;
}

type Surface = keyof ThemePathsInfo;

const TABS: SwitchNavItem<Surface>[] = [
  { label: 'Soccer', value: 'soccer' },
  { label: 'Grass', value: 'grass' },
  { label: 'Hard Ground', value: 'hardGround' },
  { label: 'Sand', value: 'sand' },
  { label: 'Wood', value: 'wood' },
];

const PAGE_SIZE = 6;

/** The page on which the user chooses a ready picture, by playing surface. */
export function ThemeSelectorModal({ visible, setVisible, themes, setPhoto }: ThemeSelectorModalProps) {
  const [surface, setSurface] = useState<Surface>('soccer');
  const close = () => setVisible(false);
  const choose = (address: string) => {
    setPhoto(address);
    close();
  };
  return (
    <PageModal accessibilityLabel="Choose a theme" onClose={close} visible={visible}>
      <View style={styles.header}>
        <HeaderPopupCloseButton onPress={close} />
        <TextSubTitle accessibilityRole="header">Choose a theme</TextSubTitle>
      </View>
      <SwitchNav active={surface} flexEqually={false} items={TABS} onChange={setSurface} withShadow={false} />
      <ThemeList key={surface} onChoose={choose} paths={themes[surface]} />
    </PageModal>
  );
}

function ThemeList({ paths = [], onChoose }: { paths?: string[]; onChoose: (address: string) => void }) {
  const [shownCount, setShownCount] = useState(PAGE_SIZE);
  return (
    <FlatList
      data={paths.slice(0, shownCount).map((path) => `${IMAGE_URL}/${path}`)}
      keyExtractor={(address) => address}
      ListEmptyComponent={<Notice text="No photos" />}
      onEndReached={() => setShownCount(shownCount + PAGE_SIZE)}
      onEndReachedThreshold={0.2}
      renderItem={({ item: address, index }) => (
        <Pressable
          aria-label={`Photo ${index + 1}`}
          onPress={() => onChoose(address)}
          role="button"
          style={styles.photo}
        >
          <ImageWrapper height="100%" photoUrl={address} width="100%" />
        </Pressable>
      )}
    />
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 16, height: 56, paddingHorizontal: SectionMargin },
  photo: { height: 28 * RowHeight, marginTop: RowHeight },
});
