import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type FlatList as ListHandle, View } from 'react-native';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { dismissKeyboard } from '@/platform/keyboard';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { FlatList } from '@/ui/lists/FlatList';
import { SkeletonBoardPostItem, SkeletonDiscussionCommentItem } from '@/ui/loading/skeletons';
import { FailedNotice, GoneNotice } from '@/ui/page/Notice';
import { useLater } from '@/ui/page/use-later';
import { useRefreshTriggers } from '@/ui/page/use-refresh-triggers';
import { SentComments } from '@/ui/rows/SentComments';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { profileOf } from '@/user/selectors';
import { type BoardKey, getPostCommentsAction, likePostAction } from '../../actions';
import { BoardPostComment, type PlacedComment } from '../../components/comments/BoardPostComment';
import { CommentForm, type CommentFormHandle } from '../../components/comments/CommentForm';
import { CommentsFailedNotice } from '../../components/comments/CommentsFailedNotice';
import { OlderComments } from '../../components/comments/OlderComments';
import { useCommentActions } from '../../components/comments/use-comment-actions';
import type { BoardCommentInfo, BoardPostInfo, PostTagInfo } from '../../records';
import { commentsOf, commentsPhaseOf, sentCommentsOf } from '../../selectors';
import { BoardPost } from '../../shared/BoardPost';
import { PostMenu } from '../../shared/PostMenu';
import { detailTagCardOf, postCardOf } from '../../shared/post-card';
import { TagCard } from '../../shared/TagCard';
import { useDeletePost } from '../../shared/use-delete-post';
import { usePost } from './use-post';

const SCREEN_SETTLES_MS = 500;
const ROW_DRAWN_MS = 200;

const PLACEHOLDERS = [1, 2, 3].map((key) => <SkeletonDiscussionCommentItem key={key} />);

const renderTags = (tags: PostTagInfo[]) =>
  tags.flatMap((tag) => detailTagCardOf(tag) ?? []).map(({ key, ...tile }) => <TagCard key={key} {...tile} />);

/** One post in full, with its comments and their replies. */
export default function PostDetailContainer({ navigation, route }: ScreenProps<'PostDetail'>) {
  const { boardId, postId, focusCommentInput = false } = route.params;
  const { post, listKey, hasFailed, isGone, reload } = usePost(boardId, postId);
  const userId = useAppSelector((state) => profileOf(state)?.id);
  const deletePost = useDeletePost();
  const [showPostMenu, setShowPostMenu] = useState(false);
  useHeaderButton(navigation, () => setShowPostMenu(!showPostMenu), { disabled: !post });

  return (
    <>
      {post ? <Conversation focusCommentInput={focusCommentInput} key={post.id} listKey={listKey} post={post} /> : null}
      {!post && isGone ? (
        <StickyKeyboardView>
          <ScrollView keyboardShouldPersistTaps="handled">
            <GoneNotice text="This post is no longer available." />
          </ScrollView>
          <CommentForm boardId={boardId} isGone postId={postId} />
        </StickyKeyboardView>
      ) : null}
      {!post && hasFailed && !isGone ? <FailedNotice retry={reload} /> : null}
      {!post && !hasFailed ? <SkeletonBoardPostItem /> : null}
      <PostMenu
        onDeletePost={() => post && deletePost(post.boardId, post.id, true)}
        setShowPostMenu={setShowPostMenu}
        showDeleteButton={post?.user.id === userId}
        showPostMenu={showPostMenu}
      />
    </>
  );
}

interface ConversationProps {
  post: BoardPostInfo;
  listKey: BoardKey;
  focusCommentInput: boolean;
}

function Conversation({ post, listKey, focusCommentInput }: ConversationProps) {
  const { id: postId, boardId } = post;
  const dispatch = useAppDispatch();
  const later = useLater();
  const comments = useAppSelector(commentsOf(postId));
  const hasFailed = useAppSelector(commentsPhaseOf(postId)) === 'failed';
  const isExpected = !comments && !hasFailed;
  const { menu, ...acts } = useCommentActions(boardId, postId);
  const list = useRef<ListHandle<BoardCommentInfo>>(null);
  const input = useRef<CommentFormHandle>(null);
  const cardHeight = useRef(0);

  const focusInput = () => later(() => input.current?.focus(), SCREEN_SETTLES_MS);
  const scrollToComments = () =>
    comments?.length ? list.current?.scrollToOffset({ offset: cardHeight.current }) : list.current?.scrollToEnd();

  const readComments = () => void dispatch(getPostCommentsAction(boardId, postId));
  useRefreshTriggers(['focus', 'network'], readComments);
  const onOpen = useEffectEvent(() => {
    readComments();
    if (!focusCommentInput) return;
    focusInput();
    if (comments?.length) later(scrollToComments, SCREEN_SETTLES_MS);
  });
  useEffect(() => onOpen(), []);

  const sent = useAppSelector(sentCommentsOf).filter((comment) => comment.postId === postId);
  const sentIn = (thread?: number) => sent.filter(({ threadId }) => threadId === thread);
  const showNewest = () => {
    later(scrollToComments, ROW_DRAWN_MS);
    dismissKeyboard();
  };

  const openThread = ({ comment, thread }: PlacedComment) =>
    navigate('Replies', { boardId, postId, commentId: (thread ?? comment).id, replyingTo: thread && comment });

  const card = (
    <View
      onLayout={({ nativeEvent }) => {
        cardHeight.current = nativeEvent.layout.height;
      }}
    >
      <BoardPost
        {...postCardOf(post)}
        isDetail
        location={post.board.title}
        onCommentsClick={focusInput}
        onLikeClick={() => dispatch(likePostAction(listKey, postId, !post.isLiked))}
        renderTags={renderTags}
      />
    </View>
  );

  return (
    <StickyKeyboardView>
      <FlatList
        data={comments}
        keyboardShouldPersistTaps="handled"
        keyExtractor={({ id }) => String(id)}
        ListEmptyComponent={isExpected ? <View>{PLACEHOLDERS.slice(0, post.commentsCount)}</View> : null}
        ListFooterComponent={<OlderComments postId={postId} />}
        ListHeaderComponent={
          <>
            {card}
            <SentComments sent={sentIn(undefined).toReversed()} />
          </>
        }
        ref={list}
        renderItem={({ item }) => (
          <>
            <BoardPostComment {...acts} comment={item} onReplyClick={openThread} />
            <SentComments sent={sentIn(item.id)} />
          </>
        )}
      />
      <CommentsFailedNotice boardId={boardId} postId={postId} />
      <CommentForm boardId={boardId} onSend={showNewest} postId={postId} ref={input} />
      {menu}
    </StickyKeyboardView>
  );
}
