/*
 * Builds the function that opens the overlay for a message, and carries out what the user picks
 * there. On opening, the offered actions are narrowed to those possible for this channel and
 * message. A pick closes the overlay first and then quotes, copies, asks before deleting, or
 * toggles a reaction.
 */
import { useCallback, useEffect, useRef } from 'react';
import { copyText } from '@/platform/clipboard';
import { dismissKeyboard } from '@/platform/keyboard';
import { useAct } from '@/ui/form/use-act';
import { useConfirm } from '@/ui/form/use-confirm';
import type { ChatChannel } from '../../client/chat-client';
import type { ChatMessageInfo } from '../../records';
import { useChatContext } from '../Chat';
import type { MessageAction, MessageActions } from '../contexts';
import { MessageOverlay } from './MessageOverlay';
import { useOverlay } from './OverlayProvider';

/** Somebody who was removed can only read, and a failed message is only on this device. */
const isAnswerable = ({ state }: ChatChannel, { status }: ChatMessageInfo) => !state.isRemoved && status !== 'failed';

function isPossible(action: MessageAction, channel: ChatChannel, message: ChatMessageInfo): boolean {
  // Copying needs only some text, so it remains possible for a removed member and for a failed
  // message.
  if (action === 'copyMessage') return message.text !== '';
  // Replying and deleting need an answerable message. The exception is deleting a failed one,
  // which works even for somebody who was removed.
  return isAnswerable(channel, message) || (action === 'deleteMessage' && message.status === 'failed');
}

function toggleReaction(channel: ChatChannel, { id, own_reactions }: ChatMessageInfo, type: string) {
  // Without a list of own reactions this is undefined, and the reaction is sent rather than
  // deleted.
  const isGiven = own_reactions?.some((reaction) => reaction.type === type);
  return isGiven ? channel.deleteReaction(id, type) : channel.sendReaction(id, type);
}

/**
 * Returns the function that opens the overlay for a message. Its identity is stable, so that messages do not re-render.
 */
export function useMessageOverlay(
  channel: ChatChannel,
  messageActions: MessageActions,
  onQuote: (message: ChatMessageInfo) => void,
) {
  const { client } = useChatContext();
  const overlay = useOverlay();
  const confirm = useConfirm();
  const act = useAct();
  // Close it on unmount: the overlay lives above the navigator and would outlast the screen.
  useEffect(() => overlay.close, [overlay]);

  function open(message: ChatMessageInfo) {
    const acts: Record<MessageAction, () => void> = {
      quotedReply: () => onQuote(message),
      copyMessage: () => act(() => copyText(message.text), { withSpinner: false }),
      deleteMessage: () =>
        confirm({
          headerText: 'Delete Message',
          text: 'Do you really want to delete this message?',
          buttonText: 'Delete',
          act: () => client.deleteMessage(message.id),
        }),
    };
    const onAction = (action: MessageAction) => {
      // Closing comes first, so that the confirmation of a deletion does not appear while the
      // overlay is still up.
      overlay.close();
      acts[action]();
    };
    const onReaction = (type: string) => {
      overlay.close();
      void act(() => toggleReaction(channel, message, type), { withSpinner: false });
    };
    const offered = messageActions({ message, isMyMessage: message.user?.id === client.userID });
    const actions = offered.filter((action) => isPossible(action, channel, message));
    // With no action left the overlay stays shut, even if reactions would have been possible.
    if (actions.length === 0) return;
    dismissKeyboard();
    overlay.open(
      <MessageOverlay
        actions={actions}
        message={message}
        onAction={onAction}
        onReaction={channel.config.reactions && isAnswerable(channel, message) ? onReaction : undefined}
      />,
    );
  }

  // The returned callback reads this ref when it is called, so it can keep its identity and still
  // use the channel, handlers and rights of the latest render.
  const newest = useRef(open);
  // Has no dependency list on purpose of freshness: it runs after each render, because `open` is a
  // new closure every time.
  useEffect(() => {
    newest.current = open;
  });
  return useCallback((message: ChatMessageInfo) => newest.current(message), []);
}
