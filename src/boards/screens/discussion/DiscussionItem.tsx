import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { formatDiscussionTime } from '@/foundation/time/ages';
import { useNow } from '@/foundation/time/use-now';
import type { DiscussionInfo } from '@/groups/records';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { AuthorRow } from '@/ui/rows/AuthorRow';
import { PressableCard } from '@/ui/rows/PressableCard';
import { LinkedText } from '@/ui/text/LinkedText';
import { TextCaption } from '@/ui/text/texts';
import { PostActions } from '../../shared/BoardPost';
import { counted, getDiscussionImage } from './discussion-rules';

interface DiscussionItemProps {
  discussion: DiscussionInfo;
  commentCount: number;
  onLike: () => void;
  onMenuPress: () => void;
  onCommentClick: () => void;
  onFavoritesCountPress: () => void;
  onSeenByCountPress: () => void;
  /** A press on the photo or on the text. */
  onPress?: () => void;
  /** Makes the links in the text non-pressable. */
  disableHyperLink?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function DiscussionItem(props: DiscussionItemProps) {
  const { discussion, onLike, onMenuPress, onCommentClick, onPress, style } = props;
  const photo = getDiscussionImage(discussion.defaultPhoto);
  const age = useNow((now) => formatDiscussionTime(discussion.onCreated, now));
  return (
    <View style={[styles.item, style]}>
      <View style={styles.inset}>
        <AuthorRow {...discussion} caption={age} menuLabel="Discussion menu" onMenuPress={onMenuPress} />
      </View>
      <PressableCard
        accessibilityLabel={`Discussion by ${discussion.authorName}`}
        onPress={onPress}
        style={styles.content}
      >
        {photo ? <ImageWrapper height={224} photoUrl={photo} width="100%" /> : null}
        <DiscussionBody {...props} />
      </PressableCard>
      <PostActions isLiked={discussion.isFavorited} onCommentsClick={onCommentClick} onLikeClick={onLike} />
    </View>
  );
}

function DiscussionBody(props: DiscussionItemProps) {
  const { discussion, commentCount, disableHyperLink, onFavoritesCountPress, onSeenByCountPress } = props;
  const { body, favoritesCount, viewCount } = discussion;
  return (
    <View style={styles.inset}>
      <LinkedText linksDisabled={disableHyperLink} text={body} />
      <View style={styles.counts}>
        {favoritesCount > 0 ? (
          <Pressable onPress={onFavoritesCountPress} role="button" style={styles.count}>
            <TextCaption size={1}>{counted(favoritesCount, 'Like')}</TextCaption>
          </Pressable>
        ) : null}
        {favoritesCount > 0 && commentCount > 0 ? (
          <TextCaption size={1} style={styles.dot}>
            ・
          </TextCaption>
        ) : null}
        {commentCount > 0 ? <TextCaption size={1}>{counted(commentCount, 'Comment')}</TextCaption> : null}
        {viewCount > 0 ? (
          <Pressable onPress={onSeenByCountPress} role="button" style={[styles.count, styles.views]}>
            <TextCaption size={1}>{`${viewCount} Views`}</TextCaption>
          </Pressable>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  item: { paddingTop: 12, borderBottomWidth: 8, borderBottomColor: ColorSet.gray8 },
  content: { gap: 12, marginTop: 12 },
  inset: { paddingHorizontal: SectionMargin },
  counts: { minHeight: 40, flexDirection: 'row', alignItems: 'center' },
  count: { paddingVertical: 13 },
  dot: { marginHorizontal: 2 },
  views: { marginLeft: 'auto' },
});
