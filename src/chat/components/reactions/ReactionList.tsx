import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import type { ChatReactionInfo } from '../../records';
import { css } from '../../theme/css';
import { useChatTheme } from '../../theme/themed';
import type { Alignment } from '../alignment';
import { emojiIn } from './emoji';

interface ReactionListProps {
  latestReactions: ChatReactionInfo[];
  getTotalReactionCount: () => number | undefined;
  openReactionSelector?: () => void;
  /** When false, the bubble is transparent but keeps its space. */
  visible: boolean;
  position: Alignment;
}

/** The small speech bubble above a message that sums up its reactions. */
export const ReactionList = memo((props: ReactionListProps) => {
  const { latestReactions, getTotalReactionCount, openReactionSelector, visible, position } = props;
  const { container, reactionCount } = useChatTheme().message.reactionList;
  const emoji = emojiIn(latestReactions);
  const total = getTotalReactionCount() ?? 0;
  return (
    <Pressable
      accessibilityLabel={`Reactions: ${emoji.map(({ id }) => id).join(', ')} (${total})`}
      accessibilityRole="button"
      onPress={openReactionSelector}
      style={[styles.strip, styles[position], !visible && styles.hidden]}
    >
      <View style={[styles.tail, { [position]: 14 }]} />
      <View style={[styles.row, css(container)]}>
        <Text style={styles.text}>{emoji.map(({ icon }) => icon).join('')}</Text>
        <Text style={[styles.text, total >= 10 && styles.wide, css(reactionCount)]}>{getTotalReactionCount()}</Text>
      </View>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  strip: { zIndex: 1, height: 28 },
  left: { alignSelf: 'flex-start', left: -10 },
  right: { alignSelf: 'flex-end', left: 10 },
  hidden: { opacity: 0 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 24,
    paddingHorizontal: 8,
    borderRadius: 12,
    backgroundColor: ColorSet.gray3,
  },
  tail: { position: 'absolute', top: 20, width: 9, height: 9, borderRadius: 5, backgroundColor: ColorSet.gray3 },
  text: { color: ColorSet.white, fontSize: 12 },
  wide: { minWidth: 20 },
});
