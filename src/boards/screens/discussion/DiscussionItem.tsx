import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { formatDiscussionTime } from '@/foundation/time/ages';
import type { DiscussionInfo } from '@/groups/records';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { AuthorRow } from '@/ui/rows/AuthorRow';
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
}

export function DiscussionItem(props: DiscussionItemProps) {
  const { discussion, onLike, onMenuPress, onCommentClick } = props;
  const photo = getDiscussionImage(discussion.defaultPhoto);
  return (
    <View style={styles.item}>
      <View style={styles.inset}>
        <AuthorRow
          {...discussion}
          caption={formatDiscussionTime(discussion.onCreated)}
          menuLabel="Discussion menu"
          onMenuPress={onMenuPress}
        />
      </View>
      {photo ? <ImageWrapper height={224} photoUrl={photo} width="100%" /> : null}
      <View>
        <DiscussionBody {...props} />
        <PostActions isLiked={discussion.isFavorited} onCommentsClick={onCommentClick} onLikeClick={onLike} />
      </View>
    </View>
  );
}

function DiscussionBody({ discussion, commentCount, onFavoritesCountPress, onSeenByCountPress }: DiscussionItemProps) {
  const { body, favoritesCount, viewCount } = discussion;
  return (
    <View style={styles.inset}>
      <LinkedText text={body} />
      <View style={styles.counts}>
        {favoritesCount > 0 ? (
          <Pressable onPress={onFavoritesCountPress} role="button" style={styles.count}>
            <TextCaption size={1}>{counted(favoritesCount, 'Like')}</TextCaption>
          </Pressable>
        ) : null}
        {favoritesCount > 0 && commentCount > 0 ? <TextCaption size={1}>・</TextCaption> : null}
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
  item: { gap: 12, paddingTop: 12, borderBottomWidth: 8, borderBottomColor: ColorSet.gray8 },
  inset: { paddingHorizontal: SectionMargin },
  counts: { minHeight: 40, flexDirection: 'row', alignItems: 'center' },
  count: { paddingVertical: 13 },
  views: { marginLeft: 'auto' },
});
