import { StyleSheet, Text, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { useAlertText } from '@/ui/text/use-alert-text';
import { css } from '../theme/css';
import { useChatTheme } from '../theme/themed';

const TEXT = 'Connection failure, reconnecting now ...';

/** Shown while the connection is down. It lies over the top of the messages; with `isRow` it takes a place of its own. */
export function ConnectionBanner({ isRow = false }) {
  const { errorNotification, errorNotificationText } = useChatTheme().messageList;
  useAlertText(TEXT);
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
