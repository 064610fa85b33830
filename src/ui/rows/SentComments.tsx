/*
 * Turns each sent comment into a grey block that carries a "Sending ..." line until `isStored` is
 * true. An empty array draws nothing, and ids must be unique because they are the keys.
 */
import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import type { SentComment } from '@/ui/lists/use-sent-comments';
import { TextBody, TextCaption } from '@/ui/text/texts';

/** The user's own comments before the list has them, in grey. */
export const SentComments = ({ sent }: { sent: SentComment[] }) =>
  sent.map(({ id, text, isStored }) => (
    <View key={id} style={styles.comment}>
      <TextBody color="gray4" size={1}>
        {text}
      </TextBody>
      {isStored ? null : <TextCaption size={1}>Sending ...</TextCaption>}
    </View>
  ));

const styles = StyleSheet.create({ comment: { gap: 4, paddingVertical: 12, paddingHorizontal: SectionMargin } });
