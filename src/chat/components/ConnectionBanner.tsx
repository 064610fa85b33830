import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { afterPause } from '@/foundation/time/pause';
import { useAlertText } from '@/ui/text/use-alert-text';
import { css } from '../theme/css';
import { useChatTheme } from '../theme/themed';

const TEXT = 'Connection failure, reconnecting now ...';
/** An iPhone loses the connection whenever the app rests, and is back by then. That is no failure. */
const SHOWS_AFTER_MS = 2000;

/** Shown while the connection is down. It lies over the top of the messages; with `isRow` it takes a place of its own. */
export function ConnectionBanner({ isRow = false }) {
  const { errorNotification, errorNotificationText } = useChatTheme().messageList;
  const [isShown, setShown] = useState(false);
  useEffect(() => afterPause(SHOWS_AFTER_MS, () => setShown(true)), []);
  useAlertText(isShown ? TEXT : undefined);
  if (!isShown) return null;
  return (
    <View accessibilityRole="alert" style={[styles.band, !isRow && styles.over, css(errorNotification)]}>
      <Text style={[styles.text, css(errorNotificationText)]}>{TEXT}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  over: { position: 'absolute', top: 0 },
  band: { width: '100%', padding: 6, backgroundColor: ColorSet.primary10 },
  text: { color: ColorSet.primary7, fontSize: 13, textAlign: 'center' },
});
