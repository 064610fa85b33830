/*
 * Draws an attachment as one pressable card: a picture on top, then a footer with the title, the
 * text and the host of the link, each left out when empty. The picture and the press both go
 * through the helpers in `addresses`, which accept web addresses only. A long press is left to the
 * caller.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextBody } from '@/ui/text/texts';
import type { ChatAttachmentInfo } from '../../records';
import { css } from '../../theme/css';
import { themed, useChatTheme } from '../../theme/themed';
import { type Alignment, bubbleCorners } from '../alignment';
import { withMessageContentContext } from '../contexts';
import { openAttachment, pictureOf, trimUrl } from './addresses';

/**
 * The fields of the attachment are props themselves, not one object, so `pictureOf` can take the
 * whole of `props`.
 */
interface CardProps extends ChatAttachmentInfo {
  alignment?: Alignment;
  onLongPress?: () => void;
}

function CardView(props: CardProps) {
  const { type, title, text, title_link, og_scrape_url, alignment, onLongPress } = props;
  const { colors, message } = useChatTheme();
  // Undefined if the attachment has no usable web address for a picture. If `og_scrape_url` is
  // empty too, a press opens nothing and is only logged.
  const picture = pictureOf(props);
  const host = trimUrl(title_link || og_scrape_url);
  return (
    <Pressable
      accessibilityLabel={title || host || 'Attachment'}
      accessibilityRole="link"
      onLongPress={onLongPress}
      onPress={() => openAttachment(og_scrape_url || picture)}
      style={[styles.card, bubbleCorners(alignment), { backgroundColor: colors.light }, css(message.card.container)]}
    >
      <ImageWrapper isPicture height={150} photoUrl={picture} style={css(message.card.cover)} width="100%" />
      <View style={[styles.footer, css(message.card.footer)]}>
        <View style={styles.words}>
          {title ? (
            <TextBody size={1} weight={1}>
              {title}
            </TextBody>
          ) : null}
          {text ? <TextBody size={1}>{text}</TextBody> : null}
          {host ? (
            <TextBody color="gray4" size={1}>
              {host}
            </TextBody>
          ) : null}
        </View>
        {type === 'giphy' ? <Text style={styles.badge}>{'POWERED BY\nGIPHY'}</Text> : null}
      </View>
    </Pressable>
  );
}
CardView.themePath = 'card';

/** The preview of a link, a GIF or a video. */
export const Card = withMessageContentContext(themed(CardView));

const styles = StyleSheet.create({
  card: { width: 250, maxWidth: '100%', overflow: 'hidden' },
  footer: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', gap: 8, padding: 10 },
  words: { flex: 1 },
  badge: { color: ColorSet.gray4, fontSize: 9, fontWeight: 'bold', textAlign: 'right' },
});
