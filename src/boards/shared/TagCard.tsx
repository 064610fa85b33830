/*
 * Draws the tile for something a post points to, and a wrapping container for such tiles. The tile
 * knows nothing of tags: `post-card.ts` turns them into these props, including the function that
 * words the start time.
 */
import { Pressable, StyleSheet, View, type ViewProps } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { GutterWidth } from '@/foundation/grid';
import { type TimeText, useNow } from '@/foundation/time/use-now';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextBody, TextCaption } from '@/ui/text/texts';

export interface TagCardProps {
  /** The picture's address. */
  photo?: string;
  /**
   * If empty or missing, "Deleted event" takes its place.
   */
  name?: string;
  numberOfLines?: number;
  /** When the event starts. */
  onStart?: TimeText;
  onPress?: () => void;
}

/** The tile of a group or an event that a post points to. */
export function TagCard({ photo, name, numberOfLines = 2, onStart, onPress }: TagCardProps) {
  // The hook runs even without `onStart`, as hooks must on each render. The text is then undefined
  // and its line is left out.
  const start = useNow((now) => onStart?.(now));
  return (
    <Pressable onPress={onPress} role="button" style={({ pressed }) => [styles.tile, pressed && { opacity: 0.7 }]}>
      <ImageWrapper borderRadius={4} height={48} photoUrl={photo} width={72} />
      <View style={styles.texts}>
        <TextBody numberOfLines={numberOfLines} size={1} weight={1}>
          {name || 'Deleted event'}
        </TextBody>
        {start ? (
          <TextCaption color="primary8" numberOfLines={1} size={1}>
            {start}
          </TextCaption>
        ) : null}
      </View>
    </Pressable>
  );
}

/** A wrapping row of tags. */
export const TagsContainer = ({ style, ...rest }: ViewProps) => <View {...rest} style={[styles.tags, style]} />;

/**
 * The photo of 48 with a padding of 8 above and below makes 64, the tile's minimum height.
 */
const styles = StyleSheet.create({
  tile: {
    width: '100%',
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: GutterWidth,
    padding: 8,
    borderRadius: 8,
    backgroundColor: ColorSet.gray9,
  },
  texts: { flex: 1, gap: 2 },
  tags: { width: '100%', flexDirection: 'row', flexWrap: 'wrap' },
});
