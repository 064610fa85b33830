/*
 * Shows a modal page with a tab for each listed surface and that surface's pictures below.
 * `surface` ties the two together: it marks the active tab, selects the paths and is the list's
 * key, so a change of tab mounts a fresh list. A press on a picture passes its full address to
 * `setPhoto` and then closes the page; the close button leaves the photo as it was.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import type { ThemePathsInfo } from '@/foundation/photos/image-service';
import { IMAGE_URL } from '@/foundation/settings';
import { HeaderPopupCloseButton } from '@/ui/header/HeaderPopupCloseButton';
import { SwitchNav, type SwitchNavItem } from '@/ui/header/SwitchNav';
import { PageModal } from '@/ui/modal/PageModal';
import { TextSubTitle } from '@/ui/text/texts';
import { ThemePhotos } from './ThemePhotos';

export interface ThemeSelectorModalProps {
  visible: boolean;
  setVisible: (visible: false) => void;
  themes: ThemePathsInfo;
  /** Takes the address of the chosen picture. */
  setPhoto: (address: string) => void;
}

type Surface = keyof ThemePathsInfo;

/**
 * The type rejects an unknown surface but does not demand that each one is listed, so a new key
 * needs its own row here.
 */
const TABS: SwitchNavItem<Surface>[] = [
  { label: 'Soccer', value: 'soccer' },
  { label: 'Grass', value: 'grass' },
  { label: 'Hard Ground', value: 'hardGround' },
  { label: 'Sand', value: 'sand' },
  { label: 'Wood', value: 'wood' },
];

/**
 * Paths come without a leading slash: `theme/Wood_1.jpg` becomes `IMAGE_URL`, a slash and that
 * path.
 */
const addressOf = (path: string) => `${IMAGE_URL}/${path}`;

/** @unused The page on which the user chooses a ready picture, by playing surface. */
export function ThemeSelectorModal({ visible, setVisible, themes, setPhoto }: ThemeSelectorModalProps) {
  // Held outside the modal's content, so reopening shows the last surface for as long as the
  // parent keeps this component mounted.
  const [surface, setSurface] = useState<Surface>('soccer');
  const close = () => setVisible(false);
  return (
    <PageModal accessibilityLabel="Choose a theme" onClose={close} visible={visible}>
      <View style={styles.header}>
        <HeaderPopupCloseButton onPress={close} />
        <TextSubTitle accessibilityRole="header">Choose a theme</TextSubTitle>
      </View>
      <SwitchNav active={surface} flexEqually={false} items={TABS} onChange={setSurface} withShadow={false} />
      <ThemePhotos
        addressOf={addressOf}
        key={surface}
        onChoose={(path) => {
          setPhoto(addressOf(path));
          close();
        }}
        photos={themes[surface] ?? []}
        step={6}
      />
    </PageModal>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 16, height: 56, paddingHorizontal: SectionMargin },
});
