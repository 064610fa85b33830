import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { ScreenWidth, SectionMargin } from '@/foundation/grid';
import { navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { hasHomeIndicator, useBottomInset, useWindowInsets } from '@/platform/device-shape';
import { system } from '@/platform/system';
import { appWindow } from '@/platform/window';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { IntroCardItem } from './IntroCardItem';
import { PaginationByDot } from './PaginationByDot';
import { SlowStart } from './SlowStart';
import { slides } from './slides';

const handleLogin = () => navigate('EmailLogIn');
const handleGetStarted = () => navigate('SignIn');

/** The first screen. A signed-in user whose profile is still being read sees it too, and is no stranger. */
export default function IntroScreen() {
  const startPhase = useAppSelector(({ auth, user }) => (user.profile ? null : auth.startPhase));
  return startPhase ? <SlowStart phase={startPhase} /> : <Slides />;
}

/** Four slides about the app, and the login and sign-up buttons. */
function Slides() {
  const [current, setCurrent] = useState(0);
  // The other pictures wait for the first, so that it shows sooner.
  const [isFirstSettled, setFirstSettled] = useState(false);
  // A browser's window or a folding phone can change its width after the start.
  const [width, setWidth] = useState(ScreenWidth);
  const { top } = useWindowInsets();
  const bottom = useBottomInset();

  return (
    <View style={[styles.page, { paddingTop: top + 24 }]}>
      <PaginationByDot count={slides.length} current={current} />
      <ScrollView
        horizontal
        // A page that is covered by another reports no width.
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width || width)}
        onMomentumScrollEnd={({ nativeEvent }) => setCurrent(Math.round(nativeEvent.contentOffset.x / width))}
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        style={styles.slides}
        // In a browser the arrow keys then turn the slides.
        tabIndex={system === 'other' ? 0 : undefined}
      >
        {slides.map((slide, index) => (
          <IntroCardItem
            showsPicture={index === 0 || isFirstSettled}
            key={slide.content}
            onPictureSettled={index === 0 ? () => setFirstSettled(true) : undefined}
            slide={slide}
            slideWidth={width}
          />
        ))}
      </ScrollView>
      <View style={[styles.bar, { paddingBottom: hasHomeIndicator ? SectionMargin + 20 : bottom + 16 }]}>
        <OutlineButton onPress={handleLogin} outLineColor="primary8" size="large" style={styles.button} text="Login" />
        <PrimaryButton onPress={handleGetStarted} size="large" style={styles.button} text="Sign up" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: ColorSet.white },
  // On tall phones the texts stand in the middle of the white above the pictures.
  slides: { flex: 1, marginTop: appWindow.height * 0.05 },
  bar: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 11,
    paddingTop: 16,
    backgroundColor: ColorSet.white,
    boxShadow: '0px -4px 16px rgba(34, 34, 34, 0.08)',
  },
  button: { width: '45%' },
});
