/*
 * Draws a comment with its author, age, text, tags and buttons, and then its replies by rendering
 * the same component again. A top-level comment passes itself down as the thread of each reply,
 * along with the handlers it was given. Presses on the menu, Like and Reply are reported to those
 * handlers together with the thread, while presses on the author or a tag navigate directly.
 * Nothing is stored here, so a like shows once the comment comes back with a new isLiked.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { push } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import { formatBoardPostTime } from '@/foundation/time/ages';
import { useNow } from '@/foundation/time/use-now';
import { MenuPress } from '@/ui/buttons/IconPress';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { Row } from '@/ui/lists/Row';
import { toggleState } from '@/ui/marks/toggle-state';
import { TextBody, TextCaption } from '@/ui/text/texts';
import type { BoardCommentInfo, PostTagInfo } from '../../records';
import { openTag } from '../../shared/post-card';
import { TagsContainer } from '../../shared/TagCard';
import { fullNameOf } from '../../shared/typed-comment';

/** A top-level comment, or a reply together with its top-level comment (`thread`). */
export interface PlacedComment {
  comment: BoardCommentInfo;
  /**
   * Left out for a top-level comment. Its presence makes the comment a reply: it is indented and
   * shaded, and draws no replies of its own.
   */
  thread?: BoardCommentInfo;
}

/**
 * One set of handlers serves a whole thread. They get the pair and not just the comment, because a
 * handler needs the thread to know which top-level comment a reply belongs to.
 */
export interface CommentHandlers {
  onMenuClick: (placed: PlacedComment) => void;
  onLikeClick: (placed: PlacedComment) => void;
  onReplyClick: (placed: PlacedComment) => void;
}

/** A comment with its replies under it. */
export function BoardPostComment({ comment, thread, ...handlers }: PlacedComment & CommentHandlers) {
  const { user, onCreated, parentAuthorName, message, tags, isLiked, comments: replies } = comment;
  const age = useNow((now) => formatBoardPostTime(onCreated, now));
  const placed = { comment, thread };
  // The recursion ends after one level: with a thread set, the comment's own replies are skipped
  // even if it has some.
  return (
    <>
      <View style={[styles.row, thread && styles.reply]} testID="board-comment">
        <View style={styles.line}>
          <Pressable onPress={() => push('ViewPlayerInfo', { userId: user.id })} role="button" style={styles.author}>
            <ImageWrapper
              borderRadius={12}
              height={24}
              photoUrl={user.photo?.name && getPhoto(user.photo)}
              type="avatar"
              width={24}
            />
            <TextBody numberOfLines={1} size={1} style={styles.shrinks} weight={1}>
              {fullNameOf(user)}
            </TextBody>
          </Pressable>
          <TextCaption numberOfLines={1} size={1} style={styles.shrinks}>{`· ${age}`}</TextCaption>
          <MenuPress label="Comment menu" onPress={() => handlers.onMenuClick(placed)} />
        </View>
        <TextBody size={1}>
          {parentAuthorName ? <TextBody color="link" size={1}>{`${parentAuthorName} `}</TextBody> : null}
          {message}
        </TextBody>
        <CommentTags tags={tags} />
        <View style={styles.actions}>
          <Action
            {...toggleState(isLiked)}
            icon={isLiked ? 'likeFilled' : 'like'}
            onPress={() => handlers.onLikeClick(placed)}
            text="Like"
          />
          <View style={styles.divider} />
          <Action icon="reply" onPress={() => handlers.onReplyClick(placed)} text="Reply" />
        </View>
      </View>
      {thread
        ? null
        : replies?.map((reply) => (
            <Row
              draw={() => <BoardPostComment {...handlers} comment={reply} thread={comment} />}
              item={reply}
              key={reply.id}
            />
          ))}
    </>
  );
}

function CommentTags({ tags }: { tags?: PostTagInfo[] }) {
  // Nameless tags are dropped before the last one is determined. Of three tags with a nameless
  // third, two remain and the second counts as last, so no separator is left dangling. The key
  // includes the type because a group and an event may have the same id.
  const named = tags?.filter(({ name }) => name) ?? [];
  return (
    <TagsContainer>
      {named.map((tag, index) => (
        <CommentTag isLast={index === named.length - 1} key={`${tag.type}-${tag.groupId ?? tag.eventId}`} tag={tag} />
      ))}
    </TagsContainer>
  );
}

/**
 * The separator is a text of its own, outside the pressable name, so pressing it opens nothing.
 */
const CommentTag = ({ tag, isLast }: { tag: PostTagInfo; isLast: boolean }) => (
  <>
    <TextBody color="link" onPress={() => openTag(tag)} size={1}>{`@${tag.name} `}</TextBody>
    {isLast ? null : (
      <TextBody color="link" size={1}>
        ・
      </TextBody>
    )}
  </>
);

/**
 * The rest props also carry what toggleState yields for Like, beyond the onPress that the type
 * names. The label and role come after the spread and therefore win over anything in it.
 */
function Action({ icon, text, ...press }: { icon: IconName; text: string; onPress: () => void }) {
  return (
    <Pressable {...press} aria-label={text} role="button" style={styles.action}>
      <Icon color={icon === 'reply' ? 'gray4' : undefined} name={icon} size={16} />
      <TextCaption size={1}>{` · ${text}`}</TextCaption>
    </Pressable>
  );
}

/**
 * The order in the style array matters: reply comes after row, so its background replaces the
 * white one, and its paddingLeft takes precedence over the horizontal padding on that side.
 */
const styles = StyleSheet.create({
  row: { paddingTop: 4, paddingHorizontal: SectionMargin, backgroundColor: ColorSet.white },
  reply: { paddingLeft: 2 * SectionMargin, backgroundColor: ColorSet.gray9 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  author: { maxWidth: '60%', minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: 8 },
  shrinks: { flexShrink: 1 },
  actions: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  action: { minHeight: 36, flexDirection: 'row', alignItems: 'center' },
  divider: { width: 1, height: 12, backgroundColor: ColorSet.gray7 },
});
