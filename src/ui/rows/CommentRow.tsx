/*
 * Draws a comment as an author row with the body, its age and a heart set in beneath, and also the
 * link that asks for older comments. The row keeps no copy of the like: `isFavorited` and
 * `favoriteCount` come from `comment`, and a press on the heart just calls `onFavorite`, so the
 * heart changes once the owner passes new values.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { GutterWidth, SectionMargin } from '@/foundation/grid';
import { formatDiscussionTime } from '@/foundation/time/ages';
import { useNow } from '@/foundation/time/use-now';
import { Icon } from '@/ui/icons/Icon';
import { toggleState } from '@/ui/marks/toggle-state';
import { LinkedText } from '@/ui/text/LinkedText';
import { TextBody, TextCaption } from '@/ui/text/texts';
import { type Author, AuthorRow } from './AuthorRow';

interface CommentRowProps {
  comment: Author & { body: string; onCreated: string; isFavorited: boolean; favoriteCount: number };
  onMenuPress: () => void;
  /**
   * Gets no value, so the owner works out the new state from the `isFavorited` it passed in.
   */
  onFavorite: () => void;
  /** In place of opening the author's profile. */
  onAuthorPress?: () => void;
  testID?: string;
}

/** A comment on a discussion or an event, with its menu and its heart. */
export function CommentRow({ comment, onMenuPress, onFavorite, onAuthorPress, testID }: CommentRowProps) {
  const { body, onCreated, isFavorited, favoriteCount } = comment;
  // `useNow` supplies the time to the formatter, so the row reads no clock of its own.
  const age = useNow((now) => formatDiscussionTime(onCreated, now));
  return (
    <View style={styles.comment} testID={testID}>
      <AuthorRow {...comment} menuLabel="Comment menu" onAuthorPress={onAuthorPress} onMenuPress={onMenuPress} />
      <View style={styles.underName}>
        <LinkedText size={1} text={body} />
        <View style={styles.foot}>
          <TextCaption size={1}>{age}</TextCaption>
          <Pressable
            {...toggleState(isFavorited)}
            aria-label="Like this comment"
            onPress={onFavorite}
            role="button"
            style={styles.like}
          >
            <Icon name={isFavorited ? 'likeFilled' : 'like'} size={16} />
          </Pressable>
          {favoriteCount > 0 ? <TextCaption size={1}>{favoriteCount}</TextCaption> : null}
        </View>
      </View>
    </View>
  );
}

/** Stands beside the oldest comment on show while there are older ones. */
export function MoreCommentsLink({ onPress }: { onPress: () => void }) {
  return (
    <Pressable onPress={onPress} role="button" style={styles.more}>
      <TextBody color="link" size={1}>
        View more comments...
      </TextBody>
    </Pressable>
  );
}

/**
 * In `foot`, the automatic left margin of `like` takes up the free width and pushes the heart,
 * with the count after it, to the right end. Its padding widens the touch area to the left by 16
 * but keeps the count 2 away from the icon.
 */
const styles = StyleSheet.create({
  more: { paddingHorizontal: SectionMargin, paddingVertical: 12 },
  comment: { paddingTop: 8, paddingHorizontal: SectionMargin },
  underName: { paddingLeft: 32 + GutterWidth },
  foot: { flexDirection: 'row', alignItems: 'center' },
  like: { marginLeft: 'auto', padding: 8, paddingLeft: 16, paddingRight: 2 },
});
