import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { handBack } from '@/foundation/navigation/hand-back';
import type { Routes } from '@/foundation/navigation/routes';
import { getPhoto } from '@/foundation/photos/photo';
import { SwitchNav, type SwitchNavItem } from '@/ui/header/SwitchNav';
import { Section } from '@/ui/layout/grid';
import { Page } from '@/ui/page/Page';
import { usePageData } from '@/ui/page/use-page-data';
import { ThemePhotos } from '@/ui/photo/ThemePhotos';
import type { ThemePhotosInfo } from '../../records';
import { EventService } from '../../service';

interface ChooseThemeScreenProps {
  navigation: { goBack: () => void; isFocused: () => boolean };
  route: { params?: Routes['ChooseTheme'] };
}

type Theme = ThemePhotosInfo['theme'];

const TABS: SwitchNavItem<Theme>[] = [
  { label: 'Soccer', value: 'Soccer' },
  { label: 'Grass', value: 'Grass' },
  { label: 'Hardground', value: 'HardGround' },
  { label: 'Sand', value: 'Sand' },
  { label: 'Wood', value: 'Wood' },
];

export default function ChooseThemeScreen({ navigation, route }: ChooseThemeScreenProps) {
  const [theme, setTheme] = useState<Theme>('Soccer');
  const themes = usePageData('themes', EventService.getThemes, { reloadIf: () => false });
  const setPhoto = route.params?.setPhoto;

  return (
    <View style={styles.screen}>
      <SwitchNav
        active={theme}
        flexEqually={false}
        items={TABS}
        onChange={setTheme}
        style={styles.tabs}
        withShadow={false}
      />
      <Page
        data={themes}
        loading={
          <Section rowMarginTop={4}>
            <ActivityIndicator accessibilityLabel="Loading" color={ColorSet.gray5} size="small" />
          </Section>
        }
      >
        {(loaded) => (
          <ThemePhotos
            addressOf={getPhoto}
            key={theme}
            onChoose={(photo) => {
              if (setPhoto) handBack(navigation, () => setPhoto(photo));
            }}
            photos={loaded.find((each) => each.theme === theme)?.photos ?? []}
            step={5}
          />
        )}
      </Page>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorSet.white },
  tabs: { marginBottom: 3 },
});
