import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { useLightStatusBar } from '@/ui/header/use-light-status-bar';
import type { ScrollViewProps } from '@/ui/scroll/ScrollView';

/** From this scroll offset on the header is light enough for dark signs. */
const PAST_COVER = 32;

/** Header and status bar of a page that may begin with a photo: light signs on the photo, dark ones on white. */
export function useCoverHeader(navigation: ScreenProps<'EventPage'>['navigation'], hasCover: boolean) {
  const [scrollY] = useState(() => new Animated.Value(0));
  const [absoluteHeader, setAbsoluteHeader] = useState(false);

  const { setStatusBarDark, setStatusBarLight } = useLightStatusBar({ navigation });
  const setStatusBar = hasCover && !absoluteHeader ? setStatusBarLight : setStatusBarDark;
  useEffect(() => {
    if (navigation.isFocused()) setStatusBar();
    // The kit turns it light at every return, wherever the page is scrolled to.
    return navigation.addListener('focus', setStatusBar);
  }, [navigation, setStatusBar]);

  const onScroll: ScrollViewProps['onScroll'] = ({ nativeEvent: { contentOffset } }) => {
    scrollY.setValue(contentOffset.y);
    setAbsoluteHeader(contentOffset.y >= PAST_COVER);
  };
  return hasCover ? { header: { coverScroll: scrollY, absoluteHeader }, onScroll } : {};
}
