/*
 * Shows an author's picture, name and optional caption next to a menu button. The menu button lies
 * outside the pressable part, so opening the menu does not also open the profile.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { GutterWidth } from '@/foundation/grid';
import { push } from '@/foundation/navigation/service';
import { MenuPress } from '@/ui/buttons/IconPress';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextBody, TextCaption } from '@/ui/text/texts';

export interface Author {
  /** The author's user id. */
  authorId: number;
  authorName: string;
  authorPhoto?: string | null;
}

/**
 * An empty `caption` is left out just like a missing one, so no blank line appears under the name.
 */
interface AuthorRowProps extends Author {
  /** A line under the name. */
  caption?: string;
  menuLabel: string;
  onMenuPress: () => void;
  /** In place of opening the author's profile. */
  onAuthorPress?: () => void;
}

/** The head of a discussion or of a comment. */
export function AuthorRow(props: AuthorRowProps) {
  const { authorId, authorName, authorPhoto, caption, menuLabel, onMenuPress, onAuthorPress } = props;
  return (
    <View style={styles.row}>
      <Pressable
        onPress={onAuthorPress ?? (() => push('ViewPlayerInfo', { userId: authorId }))}
        role="button"
        style={[styles.row, styles.shrinks]}
      >
        <ImageWrapper borderRadius={16} height={32} photoUrl={authorPhoto} type="avatar" width={32} />
        <View style={styles.shrinks}>
          <TextBody numberOfLines={1} size={1} weight={1}>
            {authorName}
          </TextBody>
          {caption ? <TextCaption size={1}>{caption}</TextCaption> : null}
        </View>
      </Pressable>
      <MenuPress label={menuLabel} onPress={onMenuPress} />
    </View>
  );
}

/**
 * React Native's views do not shrink by default. Both the pressable part and the texts inside it
 * need `shrinks`, or a long name would push the menu button out of the row instead of being
 * truncated.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: GutterWidth },
  shrinks: { flexShrink: 1 },
});
