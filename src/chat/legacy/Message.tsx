import { memo } from 'react';
import { type GestureResponderEvent, Pressable } from 'react-native';
import { shallowEqual } from 'react-redux';
import { noteFailure } from '@/foundation/reporting/faults';
import { dismissKeyboard } from '@/platform/keyboard';
import { useAct } from '@/ui/form/use-act';
import { withKeyboardContext } from '../components/contexts';
import { totalReactionCount } from '../components/reactions/emoji';
import type { ChatMessageInfo } from '../records';
import { MessageSimple } from './MessageSimple';
import type { MessageProps } from './message-props';
import { MESSAGE_ACTIONS } from './message-rules';

function MessageBase(props: MessageProps) {
  const { message, client, channel, openThread, groupStyles = [], dismissKeyboardOnMessageTouch = true } = props;
  const { Message: Layout = MessageSimple, messageActions = Object.values(MESSAGE_ACTIONS) } = props;
  const act = useAct();
  const isMyMessage = ({ user }: ChatMessageInfo) => user.id === client.userID;
  const isAdmin = () => {
    const role = channel.state.members[client.userID]?.role;
    return client.user.role === 'admin' || role === 'owner' || role === 'admin';
  };
  const mayChange = () => isMyMessage(message) || isAdmin();

  function handleReaction(type: string) {
    const isGiven = message.own_reactions?.some((own) => own.type === type && own.user.id === client.userID);
    // The channel shows it at once, and takes it back when it fails.
    (isGiven ? channel.deleteReaction(message.id, type) : channel.sendReaction(message.id, type)).catch(noteFailure);
  }

  function onTouch(touch: GestureResponderEvent) {
    props.onMessageTouch?.(touch, message);
    if (dismissKeyboardOnMessageTouch) dismissKeyboard();
  }

  return (
    <Pressable accessible={false} onPress={onTouch} tabIndex={-1}>
      <Layout
        {...props}
        {...{ groupStyles, messageActions, isMyMessage, isAdmin, handleReaction }}
        actionsEnabled={message.type === 'regular' && message.status === 'received'}
        canDeleteMessage={mayChange}
        canEditMessage={mayChange}
        getTotalReactionCount={() => totalReactionCount(message.reaction_counts, props.emojiData)}
        handleAction={(name, value) => channel.sendAction(message.id, { [name]: value }).catch(noteFailure)}
        handleDelete={() => act(() => client.deleteMessage(message.id), { withSpinner: false })}
        handleEdit={() => props.setEditingState?.(message)}
        handleFlag={() => client.flagMessage(message.id).catch(noteFailure)}
        handleMute={() => client.muteUser(message.user.id).catch(noteFailure)}
        handleRetry={(failed) => props.retrySendMessage?.(failed)}
        onMessageTouch={onTouch}
        openThread={openThread && (() => openThread(message))}
        reactionsEnabled={channel.config.reactions}
        repliesEnabled={channel.config.replies}
      />
    </Pressable>
  );
}

const looksTheSame = (a: MessageProps, b: MessageProps) =>
  a.message === b.message &&
  a.channel === b.channel &&
  a.editing === b.editing &&
  a.lastReceivedId === b.lastReceivedId &&
  shallowEqual(a.groupStyles, b.groupStyles) &&
  shallowEqual(a.readBy, b.readBy);

/** Holds a message's rights and operations, and hands them to its layout. */
export const Message = withKeyboardContext<MessageProps>(memo(MessageBase, looksTheSame));
