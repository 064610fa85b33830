import { StyleSheet, Text, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { css } from '../theme/css';
import { useChatTheme } from '../theme/themed';

/** Shown over the top of the message list while the connection is down. */
export function ConnectionBanner() {
  const { errorNotification, errorNotificationText } = useChatTheme().messageList;
  return (
    <View accessibilityRole="alert" style={[styles.band, css(errorNotification)]}>
      <Text style={[styles.text, css(errorNotificationText)]}>Connection failure, reconnecting now ...</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  band: { position: 'absolute', top: 0, width: '100%', padding: 6, backgroundColor: ColorSet.primary10 },
  text: { color: ColorSet.primary7, fontSize: 13, textAlign: 'center' },
});
