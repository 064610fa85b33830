/*
 * Shows a compact preview of a message: the author's name, up to two lines of text and, if there
 * is one, a small picture. Both text and picture prefer the message's first share card and fall
 * back to its own text and attachments.
 */
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextBody } from '@/ui/text/texts';
import { pictureOf } from '../../components/attachments/addresses';
import { nameOf } from '../../components/channel-kinds';
import { shareCardsOf } from '../../components/share-cards';
import type { ChatMessageInfo } from '../../records';

type Quoted = NonNullable<ChatMessageInfo['quoted_message']>;

export const DELETED = 'This message was deleted ...';

function previewTextOf({ text, attachments: [first], deleted_at }: Quoted, sharedTitle?: string): string {
  // Tested first, so that no text or title of a deleted message is shown.
  if (deleted_at) return DELETED;
  // Empty strings fall through as well as missing values: an image without text gives 'Photo',
  // another attachment its title, and one without a title 'Attachment'.
  return sharedTitle || text || (first?.type === 'image' ? 'Photo' : first?.title) || 'Attachment';
}

/** The preview of a message, in a reply, above the input and in the overlay. */
export function Quote({ message }: { message: Quoted }) {
  const [card] = shareCardsOf(message);
  // Takes the first picture found among the attachments, which need not belong to the first
  // attachment.
  const picture = card?.photo || message.attachments.map(pictureOf).find(Boolean);
  return (
    <View style={styles.quote}>
      <View style={styles.words}>
        <TextBody numberOfLines={1} size={1} weight={1}>
          {nameOf(message.user)}
        </TextBody>
        <TextBody color="gray4" numberOfLines={2} size={1}>
          {previewTextOf(message, card?.title)}
        </TextBody>
      </View>
      {picture ? <ImageWrapper isPicture borderRadius={6} height={40} photoUrl={picture} width={40} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  quote: { flexDirection: 'row', gap: 12, paddingLeft: 8, borderLeftWidth: 3, borderColor: ColorSet.primary9 },
  words: { flexGrow: 1, flexShrink: 1 },
});
