/*
 * Draws a centred line saying that a member has joined or left, with the name in bold and theme
 * styles applied over the local ones.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { ChatEventInfo } from '../records';
import { css } from '../theme/css';
import { useChatTheme } from '../theme/themed';

/** @unused Shows that a member has joined or left. */
export function EventIndicator({ event: { type, user, member } }: { event: ChatEventInfo }) {
  const {
    colors,
    messageList: { eventIndicator },
  } = useChatTheme();
  // Other events draw nothing. Past this point a type that is not 'member.added' must be a
  // removal, which is why the text below tests only one of them.
  if (type !== 'member.added' && type !== 'member.removed') return null;
  return (
    <View style={[styles.row, css(eventIndicator.memberUpdateContainer)]}>
      <View style={css(eventIndicator.memberUpdateTextContainer)}>
        <Text style={[styles.text, { color: colors.textGrey }, css(eventIndicator.memberUpdateText)]}>
          <Text style={styles.name}>{(member?.user ?? user)?.name}</Text>
          {type === 'member.added' ? ' joined the chat' : ' left the chat'}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', padding: 10 },
  text: { fontSize: 13 },
  name: { fontWeight: 'bold' },
});
