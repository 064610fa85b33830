import { StyleSheet, Text, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { IN_ENGLISH, TextCaption } from '@/ui/text/texts';
import type { ChatChannelState } from '../client/chat-client';
import { themed } from '../theme/themed';
import { nameOf } from './channel-kinds';

const Bold = ({ children }: { children: string }) => <Text style={styles.bold}>{children}</Text>;

function TypingIndicatorView({ typing }: Pick<ChatChannelState, 'typing'>) {
  const names = Object.values(typing).map(({ user }) => nameOf(user));
  const [first, second] = names.length > 2 ? [`${names.length} People`] : names;
  return (
    <View style={styles.row}>
      <Text style={styles.bold}>•••</Text>
      {first === undefined ? null : (
        <TextCaption numberOfLines={1} style={styles.words}>
          <Bold>{first}</Bold>
          {second === undefined ? null : (
            <>
              {' and '}
              <Bold>{second}</Bold>
            </>
          )}
          {names.length === 1 ? ' is typing' : ' are typing'}
        </TextCaption>
      )}
    </View>
  );
}
TypingIndicatorView.themePath = 'typingIndicator';

export const TypingIndicator = themed(TypingIndicatorView);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, marginLeft: SectionMargin },
  words: { ...IN_ENGLISH, flexShrink: 1, lineHeight: 18 },
  bold: { color: ColorSet.gray2, fontSize: 12, fontWeight: 'bold' },
});
