import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { RowHeight, ScreenWidth } from '@/foundation/grid';
import { isCloseToBottom } from '@/foundation/helpers/close-to-bottom';
import { handBack } from '@/foundation/navigation/hand-back';
import { getPhoto } from '@/foundation/photos/photo';
import { SwitchNav } from '@/ui/header/SwitchNav';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { Container, Section } from '@/ui/layout/grid';
import { Notice } from '@/ui/page/Notice';
import { Page } from '@/ui/page/Page';
import { usePageData } from '@/ui/page/use-page-data';
import { ScrollView } from '@/ui/scroll/ScrollView';
import type { ThemePhotosInfo } from '../../records';
import type { ChooseThemeParams } from '../../routes';
import { EventService } from '../../service';

interface ChooseThemeScreenProps {
  navigation: { goBack: () => void; isFocused: () => boolean };
  route: { params?: ChooseThemeParams };
}

const TABS: { label: string; value: ThemePhotosInfo['theme'] }[] = [
  { label: 'Soccer', value: 'Soccer' },
  { label: 'Grass', value: 'Grass' },
  { label: 'Hardground', value: 'HardGround' },
  { label: 'Sand', value: 'Sand' },
  { label: 'Wood', value: 'Wood' },
];

const FIRST_SHOWN = 6;
const MORE = 5;

export default function ChooseThemeScreen({ navigation, route }: ChooseThemeScreenProps) {
  const [theme, setTheme] = useState<ThemePhotosInfo['theme']>('Soccer');
  const [shownCount, setShownCount] = useState(FIRST_SHOWN);
  const themes = usePageData('themes', () => EventService.getThemes());
  const gallery = themes.value?.find((each) => each.theme === theme)?.photos ?? [];

  return (
    <View style={styles.screen}>
      <View>
        <ScrollView
          bounces={false}
          contentContainerStyle={styles.tabs}
          horizontal
          showsHorizontalScrollIndicator={false}
        >
          <SwitchNav
            active={theme}
            flexEqually={false}
            items={TABS}
            onChange={(next) => {
              setTheme(next);
              setShownCount(FIRST_SHOWN);
            }}
            withShadow={false}
          />
        </ScrollView>
      </View>
      <Container
        key={theme}
        onScroll={({ nativeEvent }) => {
          if (shownCount < gallery.length && isCloseToBottom(nativeEvent)) setShownCount(shownCount + MORE);
        }}
        scrollEventThrottle={500}
        testID="theme-gallery"
      >
        <Page
          data={themes}
          loading={
            <Section rowMarginTop={4}>
              <ActivityIndicator accessibilityLabel="Loading" color={ColorSet.gray5} size="small" />
            </Section>
          }
        >
          {() => {
            if (gallery.length === 0) return <Notice text="No photos" />;
            return gallery.slice(0, shownCount).map((photo, index) => {
              const address = getPhoto(photo);
              if (!address) return null;
              return (
                <Pressable
                  accessibilityLabel={`Photo ${index + 1}`}
                  accessibilityRole="button"
                  key={photo.id}
                  onPress={() => {
                    const setPhoto = route.params?.setPhoto;
                    if (setPhoto) handBack(navigation, () => setPhoto(photo));
                  }}
                  style={({ pressed }) => [styles.photo, pressed && { opacity: 0.8 }]}
                >
                  <ImageWrapper height="100%" photoUrl={address} width="100%" />
                </Pressable>
              );
            });
          }}
        </Page>
      </Container>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorSet.white },
  tabs: { justifyContent: 'center', minWidth: ScreenWidth, paddingBottom: 3 },
  photo: { width: '100%', height: 28 * RowHeight, marginBottom: RowHeight },
});
