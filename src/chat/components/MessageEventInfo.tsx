import { useContext } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextBody } from '@/ui/text/texts';
import { MessageContentContext } from './contexts';

export interface MessageEventInfoProps {
  title: string;
  /** An image address. */
  photo: string;
  onPress: () => void;
}

const WIDTH = 230;
export const CARD_MARGIN = 16;

/** The card of an event or a group that somebody has shared. */
export function MessageEventInfo({ title, photo, onPress }: MessageEventInfoProps) {
  const { onLongPress } = useContext(MessageContentContext);
  return (
    <Pressable {...{ onPress, onLongPress }} accessibilityLabel={title} accessibilityRole="button" style={styles.card}>
      <ImageWrapper height={196} photoUrl={photo} width={WIDTH} />
      <TextBody style={styles.title} weight={2}>
        {title}
      </TextBody>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    width: WIDTH,
    gap: 8,
    marginVertical: CARD_MARGIN,
    paddingBottom: 8,
    borderRadius: 16,
    overflow: 'hidden',
    backgroundColor: ColorSet.gray7,
  },
  title: { marginHorizontal: 8 },
});
