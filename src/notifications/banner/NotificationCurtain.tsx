import { useEffect, useState } from 'react';
import { Animated, Pressable, StyleSheet, Text } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { HIDE_NOTIFICATION } from '@/foundation/common/actions';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { IN_ENGLISH } from '@/ui/text/texts';
import { useLiveText } from '@/ui/text/use-live-text';
import { Portrait } from '../components/Portrait';
import { parseDeepLinkingURL } from '../routing/app-links';
import { parsePushNotificationData } from '../routing/push-messages';
import { createSwipe } from './swipe';

/** The in-app notification banner, which slides down from the top of the screen. */
export function NotificationCurtain() {
  const dispatch = useAppDispatch();
  const isShown = useAppSelector((state) => state.common.showNotification);
  const notice = useAppSelector((state) => state.common.notificationData);
  const hide = () => dispatch(action(HIDE_NOTIFICATION));
  const [{ top, slide, wasDragged, gestures }] = useState(() => createSwipe(hide));

  useEffect(() => slide(isShown), [isShown, slide]);
  const message = notice?.message || "You've got a notification.";
  useLiveText(isShown ? message : '');

  const open = () => {
    if (!notice || wasDragged()) return;
    if (notice.linkUrl) parseDeepLinkingURL(notice.linkUrl);
    else void parsePushNotificationData(notice);
    hide();
  };

  if (!notice) return null;
  return (
    <Animated.View
      {...gestures}
      aria-hidden={!isShown}
      style={[styles.layer, { transform: [{ translateY: top }] }]}
      testID="notice"
    >
      <SafeAreaView edges={['top']} style={styles.area}>
        <Pressable accessibilityRole="button" disabled={!isShown} onPress={open} style={styles.card}>
          <Portrait photo={notice.userPhoto} size={30} />
          {notice.assetUrl ? (
            <ImageWrapper assetUrl={notice.assetUrl} backgroundColor="white" height={16} width={16} />
          ) : null}
          <Text accessibilityLiveRegion="polite" numberOfLines={2} style={styles.message}>
            {message}
          </Text>
        </Pressable>
      </SafeAreaView>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
  area: { alignItems: 'center', pointerEvents: 'box-none' },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    width: '90%',
    minHeight: 72,
    marginTop: 8,
    padding: 16,
    borderWidth: 1,
    borderColor: '#e1e1e1',
    borderRadius: 10,
    backgroundColor: '#fff',
    boxShadow: '0 4px 16px rgba(0, 0, 0, 0.12)',
  },
  message: { ...IN_ENGLISH, flex: 1, fontSize: 14, letterSpacing: -0.3, color: '#222222' },
});
