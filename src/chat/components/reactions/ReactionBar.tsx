import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import type { ChatReactionInfo } from '../../records';
import { css } from '../../theme/css';
import { useChatTheme } from '../../theme/themed';
import { Avatar } from '../Avatar';
import { emojiData as allEmoji, type Emoji } from './emoji';

export interface ReactionBarProps {
  handleReaction: (type: string) => void;
  latestReactions?: ChatReactionInfo[];
  reactionCounts?: Record<string, number>;
  /** These are highlighted; pressing one removes it. */
  ownReactions?: ChatReactionInfo[];
  emojiData?: Emoji[];
  hideReactionOwners?: boolean;
}

const OWNER = 18;
const COLUMN = 38;
const PADDING = 20;
/** With every reaction. */
export const BAR_WIDTH = allEmoji.length * COLUMN + 2 * PADDING;

/** The reactions to choose from, each with the avatar of one user who gave it above, and its count below. */
export function ReactionBar(props: ReactionBarProps) {
  const { handleReaction, latestReactions, reactionCounts, ownReactions, emojiData = allEmoji } = props;
  const { containerView, column, emoji, text } = useChatTheme().message.reactionPicker;
  return (
    <View style={[styles.bar, css(containerView)]}>
      {emojiData.map(({ id, icon }) => {
        const owner = latestReactions?.find(({ type }) => type === id)?.user;
        const isOwn = ownReactions?.some(({ type }) => type === id);
        return (
          <View key={id} style={[styles.column, isOwn && styles.own, css(column)]}>
            {props.hideReactionOwners ? null : (
              <View style={styles.owner}>
                {owner ? <Avatar image={owner.image} name={owner.id} size={OWNER} /> : null}
              </View>
            )}
            <Pressable
              accessibilityLabel={isOwn ? `Take back ${id}` : `React with ${id}`}
              accessibilityRole="button"
              hitSlop={{ top: 8, bottom: 8 }}
              onPress={() => handleReaction(id)}
              style={styles.button}
            >
              <Text style={[styles.emoji, css(emoji)]}>{icon}</Text>
            </Pressable>
            <Text style={[styles.count, css(text)]}>{reactionCounts?.[id] || ''}</Text>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', height: 60, paddingHorizontal: PADDING, borderRadius: 30, backgroundColor: '#000' },
  column: { width: COLUMN, alignItems: 'center', justifyContent: 'center' },
  own: { borderRadius: 12, backgroundColor: ColorSet.gray3 },
  owner: { width: OWNER, height: OWNER },
  button: { alignSelf: 'stretch', alignItems: 'center' },
  emoji: { color: ColorSet.white, fontSize: 20, lineHeight: 26 },
  count: { height: 14, color: ColorSet.white, fontSize: 10, fontWeight: 'bold' },
});
