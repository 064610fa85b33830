import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { useLightStatusBar } from '@/ui/header/use-light-status-bar';
import type { ScrollViewProps } from '@/ui/scroll/ScrollView';

/** From this scroll offset on, the header is light enough for dark icons. */
const PAST_COVER = 32;

/** Header and status bar for a page that may start with a photo: light icons over the photo, dark ones over white. */
export function useCoverHeader(navigation: ScreenProps<'EventPage'>['navigation'], hasCover: boolean) {
  const [scrollY] = useState(() => new Animated.Value(0));
  const [absoluteHeader, setAbsoluteHeader] = useState(false);

  const { setStatusBarDark, setStatusBarLight } = useLightStatusBar({ navigation });
  const setStatusBar = hasCover && !absoluteHeader ? setStatusBarLight : setStatusBarDark;
  useEffect(() => {
    if (navigation.isFocused()) setStatusBar();
    // `useLightStatusBar` makes it light on every focus, whatever the scroll position.
    return navigation.addListener('focus', setStatusBar);
  }, [navigation, setStatusBar]);

  const onScroll: ScrollViewProps['onScroll'] = ({ nativeEvent: { contentOffset } }) => {
    scrollY.setValue(contentOffset.y);
    setAbsoluteHeader(contentOffset.y >= PAST_COVER);
  };
  return hasCover ? { header: { coverScroll: scrollY, absoluteHeader }, onScroll } : {};
}
