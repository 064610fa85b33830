/*
 * Draws one board post as a card: its author, its text and photo, its tags, its counts, and the
 * buttons to like and comment. The card hands its whole props object to each section, and a
 * section picks out what it uses, so there is no wiring in between to keep up. Presses leave
 * through optional callbacks, and the card changes nothing by itself: a new like shows once the
 * caller passes new props. Where a callback is missing, the author, text and count areas turn into
 * plain views, while the menu and action buttons stay buttons.
 */
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { GutterWidth, SectionMargin } from '@/foundation/grid';
import { formatBoardPostTime } from '@/foundation/time/ages';
import { useNow } from '@/foundation/time/use-now';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { ImageViewer } from '@/ui/images/ImageViewer';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextBody, TextCaption, TextHead } from '@/ui/text/texts';
import type { PostTagInfo } from '../records';
import { isLongMessage, SHORT_MESSAGE } from './post-card';

export interface BoardPostProps {
  /** The picture's address. */
  userPhoto?: string;
  userName?: string;
  /** A second line under the name: the board's title. */
  location?: string;
  /**
   * Goes through `formatBoardPostTime` together with the current time; the result is the last line
   * under the name.
   */
  datetime?: string;
  onUserPress?: () => void;
  /** On the post's own page: the whole message, and no menu button. */
  isDetail?: boolean;
  /**
   * Has no effect with `isDetail`, because the button that calls it is then not drawn.
   */
  onMenuClick?: () => void;
  subject?: string;
  message?: string;
  /** A press on the subject or the message; with `onPhotoClick`, also on the photo. */
  onSeeMorePress?: () => void;
  /** The picture's address. */
  photo?: string;
  /** If given, a press on the photo acts like one on the text. Otherwise it opens the image viewer. */
  onPhotoClick?: () => void;
  tags?: PostTagInfo[];
  /**
   * Draws the tags, so the card needs to know nothing of their shapes. Without it, or with no
   * tags, the tag block and its margin are left out.
   */
  renderTags?: (tags: PostTagInfo[]) => ReactNode;
  likeCount?: number;
  onLikesNumberClick?: () => void;
  commentCount?: number;
  onCommentsNumberClick?: () => void;
  seenByCount?: number;
  /**
   * Picks both the icon and the label of the like button. It doesn't touch `likeCount`, so the
   * caller has to pass a count that agrees with it.
   */
  isLiked?: boolean;
  onLikeClick?: () => void;
  onCommentsClick?: () => void;
}

/** The card of one post. It is purely presentational. */
export function BoardPost(props: BoardPostProps) {
  const { tags, renderTags } = props;
  // The ternary matters for an empty tag list: `tags?.length` is then 0, and a bare `&&` would
  // pass that 0 on as a child of the view, where React Native accepts no text or number.
  return (
    <View style={styles.card} testID="board-post">
      <Author {...props} />
      <Content {...props} />
      {tags?.length && renderTags ? <View style={styles.tags}>{renderTags(tags)}</View> : null}
      <Counts {...props} />
      <PostActions {...props} />
    </View>
  );
}

function Author({ userPhoto, userName, location, datetime, onUserPress, isDetail, onMenuClick }: BoardPostProps) {
  // `useNow` supplies the time against which the age is measured, and what the callback returns is
  // the text shown.
  const age = useNow((now) => formatBoardPostTime(datetime, now));
  return (
    <View style={styles.header}>
      <PressArea onPress={onUserPress} style={styles.author}>
        <ImageWrapper height={48} photoUrl={userPhoto} style={styles.avatar} type="avatar" width={48} />
        <View style={styles.names}>
          <TextBody numberOfLines={1} size={1} weight={1}>
            {userName}
          </TextBody>
          {location ? (
            <TextCaption numberOfLines={1} size={1}>
              {location}
            </TextCaption>
          ) : null}
          <TextCaption size={1}>{age}</TextCaption>
        </View>
      </PressArea>
      {isDetail ? null : (
        <Pressable
          aria-label="Post menu"
          onPress={onMenuClick}
          role="button"
          style={({ pressed }) => [styles.menu, pressed && styles.menuPressed]}
        >
          <Icon name="iconFilledGray2NavigationMorethreedot" size={20} />
        </Pressable>
      )}
    </View>
  );
}

/**
 * The photo has two possible places. With `onPhotoClick` it lies inside the press area, so a press
 * on it runs `onSeeMorePress`; here only the presence of `onPhotoClick` counts. Without it, the
 * viewer lies outside the area, which keeps its presses apart from those on the text. The default
 * message of '' gives `isLongMessage` a string to measure. In a list, a message of 160 characters
 * is cut at three lines and followed by "See more", which has no handler of its own but relies on
 * the area around it.
 */
function Content({ subject, message = '', photo, isDetail, onSeeMorePress, onPhotoClick }: BoardPostProps) {
  return (
    <>
      <PressArea onPress={onSeeMorePress}>
        <View style={styles.texts}>
          {subject ? <TextHead size={4}>{subject}</TextHead> : null}
          {message ? (
            <TextBody numberOfLines={isDetail ? undefined : SHORT_MESSAGE.lines} size={1}>
              {message}
            </TextBody>
          ) : null}
          {!isDetail && isLongMessage(message) ? (
            <TextBody color="link" size={1}>
              See more
            </TextBody>
          ) : null}
        </View>
        {photo && onPhotoClick ? (
          <ImageWrapper height={232} photoUrl={photo} style={styles.photo} width="100%" />
        ) : null}
      </PressArea>
      {photo && !onPhotoClick ? (
        <ImageViewer gradient={false} photoCard={photo} photoOrigin={photo} style={styles.photo} />
      ) : null}
    </>
  );
}

/**
 * Missing counts show as 0, as in "0 Likes ·". Each label is a single string, and
 * `post-feed.test.tsx` finds the buttons by these exact texts, so a change of wording has to be
 * made there too.
 */
function Counts(props: BoardPostProps) {
  const { likeCount = 0, commentCount = 0, seenByCount = 0, onLikesNumberClick, onCommentsNumberClick } = props;
  return (
    <View style={styles.counts}>
      <PressArea onPress={onLikesNumberClick} style={styles.count}>
        <TextCaption size={1}>{`${likeCount} Likes ·`}</TextCaption>
      </PressArea>
      <PressArea onPress={onCommentsNumberClick} style={styles.count}>
        <TextCaption size={1}>{`${commentCount} Comments`}</TextCaption>
      </PressArea>
      <TextCaption size={1} style={styles.seenBy}>{`Seen by ${seenByCount}`}</TextCaption>
    </View>
  );
}

/**
 * Takes the card's props type but reads just three of them, so it can also be drawn without the
 * card.
 */
export function PostActions({ isLiked, onLikeClick, onCommentsClick }: BoardPostProps) {
  return (
    <View style={styles.actions}>
      <Action icon={isLiked ? 'likeFilled' : 'like'} onPress={onLikeClick} text={isLiked ? 'Liked' : 'Like'} />
      <Action icon="comment" onPress={onCommentsClick} text="Comment" />
    </View>
  );
}

/**
 * The actions share the row's width equally through `flex: 1`.
 */
function Action({ icon, text, onPress }: { icon: IconName; text: string; onPress?: () => void }) {
  return (
    <Pressable onPress={onPress} role="button" style={({ pressed }) => [styles.action, pressed && { opacity: 0.5 }]}>
      <Icon name={icon} size={20} />
      <TextBody color="gray4" size={1} weight={2}>
        {text}
      </TextBody>
    </Pressable>
  );
}

interface PressAreaProps {
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A button if there is an `onPress`, otherwise a plain view. */
function PressArea({ onPress, ...rest }: PressAreaProps) {
  // `onPress` is taken out of `rest`, so the plain view doesn't receive it. Style and children
  // reach either element alike. If `onPress` comes or goes between renders, the element type
  // changes and React mounts the children anew.
  return onPress ? <Pressable {...rest} onPress={onPress} role="button" /> : <View {...rest} />;
}

/**
 * The radii are half the sizes, 24 of 48 for the avatar and 20 of 40 for the menu button, which
 * makes circles. The menu's icon is 20 wide in a button of 40, leaving 10 on either side; the
 * right margin of -10 takes that back, so the icon lines up with the section margin.
 */
const styles = StyleSheet.create({
  card: { width: '100%', backgroundColor: ColorSet.white, borderBottomWidth: 8, borderBottomColor: ColorSet.gray8 },
  header: { flexDirection: 'row', paddingTop: 16, paddingBottom: 12, paddingHorizontal: SectionMargin },
  author: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: GutterWidth },
  avatar: { borderRadius: 24 },
  names: { flex: 1, gap: 1 },
  menu: { width: 40, height: 40, marginRight: -10, justifyContent: 'center', alignItems: 'center', borderRadius: 20 },
  menuPressed: { backgroundColor: ColorSet.gray8 },
  texts: { gap: 4, paddingHorizontal: SectionMargin },
  photo: { marginTop: 8 },
  tags: { gap: 8, marginTop: 12, paddingHorizontal: SectionMargin },
  counts: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: SectionMargin },
  count: { paddingVertical: 13 },
  seenBy: { marginLeft: 'auto' },
  actions: { flexDirection: 'row', marginHorizontal: SectionMargin, borderTopWidth: 1, borderTopColor: ColorSet.gray8 },
  action: { flex: 1, minHeight: 44, flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 6 },
});
