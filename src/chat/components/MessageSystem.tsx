import dayjs from 'dayjs';
import { StyleSheet, Text, View } from 'react-native';
import type { ChatMessageInfo } from '../records';
import { css } from '../theme/css';
import { useChatTheme } from '../theme/themed';

/** A system message, such as that the channel was renamed. */
export function MessageSystem({ message }: { message: Pick<ChatMessageInfo, 'text' | 'created_at' | 'received_at'> }) {
  const { colors, messageList } = useChatTheme();
  const { container, line, textContainer, text, dateText } = messageList.messageSystem;
  const time = dayjs(message.received_at ?? message.created_at);
  const rule = <View style={[styles.line, { backgroundColor: colors.light }, css(line)]} />;
  return (
    <View style={[styles.row, css(container)]}>
      {rule}
      <View style={[styles.column, css(textContainer)]}>
        <Text style={[styles.text, css(text)]}>{message.text.toUpperCase()}</Text>
        <Text style={[styles.text, css(dateText)]}>
          {`${time.format('dddd').toUpperCase()} at ${time.format('hh:mm A')}`}
        </Text>
      </View>
      {rule}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: 10 },
  line: { flex: 1, height: 0.5 },
  column: { flex: 3, marginTop: 10 },
  text: { color: 'rgba(0,0,0,0.5)', fontSize: 10, fontWeight: 'bold', textAlign: 'center' },
});
