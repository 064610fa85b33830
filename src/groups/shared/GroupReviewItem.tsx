/*
 * Lays out a review of a group: avatar, name, stars with the time of writing, and the text.
 * `GroupReviewItem` decides what an anonymous review may show, then hands the stars to
 * `ReviewStars`, which other screens can use by itself, and the text to `Details`. `Details` keeps
 * for itself how many lines were counted and whether the text is open, so each review expands on
 * its own.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { type TimeText, useNow } from '@/foundation/time/use-now';
import { Icon } from '@/ui/icons/Icon';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { Logo } from '@/ui/pictures/Logo';
import { CountedText } from '@/ui/text/CountedText';
import { TextBody, TextCaption } from '@/ui/text/texts';

export interface GroupReviewItemProps {
  photo?: string;
  /** Hides `photo` and `name`. */
  anonymous?: boolean;
  name: string;
  /** 1 to 5 stars. */
  rating: number;
  /**
   * Null, undefined and an empty text all leave the block out.
   */
  details?: string | null;
  /** When it was written. */
  time: TimeText;
  hideBottomBorder?: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * A star is filled when its number is at most the rating, and there are no half stars: a rating of
 * 3 fills three of the five, and so does 3.5.
 */
const STARS = [1, 2, 3, 4, 5];
/**
 * Both the limit on the collapsed text and the count from which "View more" appears. The two must
 * stay equal, or the link would come too early or not at all.
 */
const COLLAPSED_LINES = 3;

function Details({ text }: { text: string }) {
  // Starts at 0, so the link is absent until `CountedText` has reported a count. A count of 2
  // keeps it away, a count of 3 brings it up.
  const [lineCount, setLineCount] = useState(0);
  // Is only ever set to true: an opened text stays open until the component unmounts, even if
  // `text` changes.
  const [isExpanded, setExpanded] = useState(false);
  // Phones report only the visible lines, so a text that fills them all may be truncated.
  const mayBeCut = !isExpanded && lineCount >= COLLAPSED_LINES;
  return (
    <>
      <CountedText numberOfLines={isExpanded ? undefined : COLLAPSED_LINES} onLineCount={setLineCount} size={1}>
        {text}
      </CountedText>
      {mayBeCut ? (
        <TextBody color="primary8" onPress={() => setExpanded(true)} size={1} style={styles.more}>
          View more
        </TextBody>
      ) : null}
    </>
  );
}

/** A review's stars, and when it was written. */
export function ReviewStars({ rating, time }: Pick<GroupReviewItemProps, 'rating' | 'time'>) {
  const written = useNow(time);
  return (
    <View style={styles.line}>
      <View accessible aria-label={`${rating} of 5 stars`} role="img" style={styles.stars}>
        {STARS.map((star) => (
          <Icon key={star} name={star <= rating ? 'starFilled' : 'star'} size={16} />
        ))}
      </View>
      <TextCaption size={1}>{written}</TextCaption>
    </View>
  );
}

/** One review of a group. Its list gives it the side margins. */
export function GroupReviewItem(props: GroupReviewItemProps) {
  const { photo, anonymous, name, rating, details, time, hideBottomBorder, style } = props;
  return (
    <View style={[styles.frame, !hideBottomBorder && styles.border, style]}>
      <View style={styles.avatar}>
        {anonymous ? <Logo width={18} /> : <ImageWrapper height={32} photoUrl={photo} type="avatar" width={32} />}
      </View>
      <View style={styles.texts}>
        <TextBody numberOfLines={2} weight={1}>
          {anonymous ? 'QUORVEL User' : name}
        </TextBody>
        <ReviewStars rating={rating} time={time} />
        {details ? <Details text={details} /> : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flexDirection: 'row', gap: 12, paddingBottom: 16, marginBottom: 16 },
  border: { borderBottomWidth: 1, borderBottomColor: ColorSet.gray7 },
  avatar: {
    justifyContent: 'center',
    alignItems: 'center',
    width: 32,
    height: 32,
    overflow: 'hidden',
    borderRadius: 16,
    backgroundColor: ColorSet.gray8,
  },
  texts: { flex: 1, gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  stars: { flexDirection: 'row' },
  more: { alignSelf: 'flex-start' },
});
