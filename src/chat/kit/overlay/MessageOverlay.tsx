/*
 * Draws the content of a message's overlay: a reaction bar if reactions are offered, then a card
 * with a quote of the message and a row for each action. It keeps no state and does not close
 * itself. What the user picks goes out through the callbacks, and the caller decides which actions
 * appear.
 */
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { Icon } from '@/ui/icons/Icon';
import { ModalCard } from '@/ui/modal/ModalCard';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { ReactionBar } from '../../components/reactions/ReactionBar';
import type { ChatMessageInfo } from '../../records';
import type { MessageAction } from '../contexts';
import { Quote } from '../message/Quote';

/**
 * Looked up by action name without a fallback, so a new action needs its label and icon here.
 */
const ROWS = {
  quotedReply: { label: 'Reply', icon: 'reply' },
  copyMessage: { label: 'Copy Message', icon: 'copy' },
  deleteMessage: { label: 'Delete Message', icon: 'trash' },
} as const;

interface MessageOverlayProps {
  message: ChatMessageInfo;
  /**
   * Drawn in this order and used as React keys, so an action must not appear twice.
   */
  actions: MessageAction[];
  onAction: (action: MessageAction) => void;
  /** Without it no reactions are offered. */
  onReaction?: (type: string) => void;
}

/** What a long press on a message opens. */
export function MessageOverlay({ message, actions, onAction, onReaction }: MessageOverlayProps) {
  return (
    <>
      {onReaction ? (
        <View style={styles.reactions}>
          <ReactionBar
            handleReaction={onReaction}
            latestReactions={message.latest_reactions}
            ownReactions={message.own_reactions}
            reactionCounts={message.reaction_counts}
          />
        </View>
      ) : null}
      <ModalCard style={styles.card}>
        <View style={styles.message}>
          <Quote message={message} />
        </View>
        {actions.map((action) => (
          <PickerModalItem
            key={action}
            label={ROWS[action].label}
            leftIcon={<Icon color={action === 'deleteMessage' ? 'primary8' : 'gray2'} name={ROWS[action].icon} />}
            onPress={() => onAction(action)}
          />
        ))}
      </ModalCard>
    </>
  );
}

/**
 * The bar's bottom margin turns negative once SectionMargin exceeds 8; the zIndex then keeps the
 * bar in front of the card it overlaps.
 */
const styles = StyleSheet.create({
  reactions: { zIndex: 1, alignSelf: 'center', marginBottom: 8 - SectionMargin },
  card: { paddingBottom: 8, borderRadius: 16, boxShadow: '0px 4px 24px rgba(0, 0, 0, 0.2)' },
  message: { padding: 16, borderBottomWidth: 1, borderColor: ColorSet.gray8 },
});
