import { Animated, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { IMAGE_URL } from '@/foundation/settings';
import { useWindowInsets } from '@/platform/device-shape';
import { system } from '@/platform/system';
import { Icon } from '@/ui/icons/Icon';
import { IconWrapper } from '@/ui/icons/IconWrapper';
import { TextSubTitle } from '@/ui/text/texts';
import { HeaderBackButton, type HeaderBackButtonProps } from './HeaderBackButton';
import { HeaderTouch } from './HeaderTouch';

export interface CustomNavHeaderProps extends Pick<HeaderBackButtonProps, 'navigation'> {
  name?: string;
  /** Shows the name: for when the page's own title has scrolled away. */
  absoluteHeader?: boolean;
  /** How far a page that begins with a dark photo is scrolled: the header is clear over the photo, and fades in. */
  coverScroll?: Animated.Value;
  /** Without it there is no share button, as while the page has nothing to share yet. */
  onSharePress?: () => void;
  showMenuButton?: boolean;
  onMenuPress?: () => void;
}

const shareIcon = (tone: 'Gray2' | 'Gray9') => ({ uri: `${IMAGE_URL}/icon/iconOutline${tone}NavigationShare@3x.png` });
const CONTROLS_HEIGHT = 44;
const FADE = { inputRange: [0, 62], outputRange: [0, 1], extrapolate: 'clamp' as const };

/** How much of the page's top the header covers: the page begins below that. */
export const useNavHeaderHeight = () =>
  Math.max(system === 'android' ? 60 : 84, useWindowInsets().top + CONTROLS_HEIGHT);

/** A header for a page that renders its own. It is positioned over the page, which scrolls under it. */
export function CustomNavHeader(props: CustomNavHeaderProps) {
  const { navigation, name, absoluteHeader, coverScroll, onSharePress, showMenuButton, onMenuPress } = props;
  const isOnPhoto = coverScroll !== undefined && !absoluteHeader;
  return (
    <View style={[styles.bar, { height: useNavHeaderHeight() }]}>
      <Animated.View style={[styles.background, { opacity: coverScroll?.interpolate(FADE) ?? 1 }]} />
      <View style={styles.controls}>
        <HeaderBackButton navigation={navigation} theme={isOnPhoto ? 'white' : 'black'} type="cross" />
        {absoluteHeader ? (
          <TextSubTitle numberOfLines={1} selectable style={styles.name}>
            {name}
          </TextSubTitle>
        ) : null}
        <View style={styles.right}>
          {onSharePress ? (
            <HeaderTouch accessibilityHint="share button" accessibilityLabel="Share" onPress={onSharePress}>
              <IconWrapper height={20} name={shareIcon(isOnPhoto ? 'Gray9' : 'Gray2')} width={18} />
            </HeaderTouch>
          ) : null}
          {showMenuButton ? (
            <HeaderTouch accessibilityLabel="More" onPress={onMenuPress}>
              <Icon color={isOnPhoto ? 'gray9' : 'gray2'} name="iconFilledGray2NavigationMorethreedot" size={19} />
            </HeaderTouch>
          ) : null}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', top: 0, zIndex: 3, justifyContent: 'flex-end', width: '100%' },
  background: {
    ...StyleSheet.absoluteFill,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray7,
    backgroundColor: ColorSet.white,
  },
  controls: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    height: CONTROLS_HEIGHT,
    paddingHorizontal: SectionMargin,
  },
  name: { flexShrink: 1, maxWidth: 200 },
  // As wide as the cross, so that the name stands in the middle.
  right: { flexDirection: 'row', justifyContent: 'flex-end', alignItems: 'center', gap: 16, width: 62 },
});
