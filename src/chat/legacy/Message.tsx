/*
 * Works out what the user may do with a message, wraps the operations on it, and renders a layout
 * component with all of that as props. Requests go to the channel or the client, and their
 * failures are noted instead of thrown. The answer to an action or a deletion goes back to the
 * list through `updateMessage` or `removeMessage`. The exported component is memoized with a
 * comparison of its own, which ignores the handlers.
 */
import { type ComponentType, memo } from 'react';
import { type GestureResponderEvent, Pressable } from 'react-native';
import { shallowEqual } from 'react-redux';
import { noteFailure } from '@/foundation/reporting/faults';
import { dismissKeyboard } from '@/platform/keyboard';
import { withKeyboardContext } from '../components/contexts';
import { totalReactionCount } from '../components/reactions/emoji';
import type { ChatMessageInfo } from '../records';
import type { ThemeOverrides } from '../theme/overrides';
import { themed } from '../theme/themed';
import { MessageSimple } from './MessageSimple';
import type { MessageProps } from './message-props';
import { MESSAGE_ACTIONS, moderates } from './message-rules';

function MessageBase(props: MessageProps) {
  const { message, client, channel, openThread, groupStyles = [], dismissKeyboardOnMessageTouch = true } = props;
  const { Message: Layout = MessageSimple, messageActions = Object.values(MESSAGE_ACTIONS) } = props;
  const { updateMessage, removeMessage } = props;
  const isMyMessage = ({ user }: ChatMessageInfo) => user?.id === client.userID;
  // A function rather than a value, so the member's role is looked up at the time of the question.
  const isAdmin = () => moderates(client.user.role, channel.state.members[client.userID]);
  const mayChange = () => isMyMessage(message) || isAdmin();
  // An answer that carries a message updates it in the list; an answer without one means that the
  // message is gone, and it is removed.
  const takeAnswer = (changed?: ChatMessageInfo) => (changed ? updateMessage?.(changed) : removeMessage?.(message));

  function handleReaction(type: string, touch?: GestureResponderEvent) {
    touch?.preventDefault();
    // The same type given by somebody else does not count: the user has to match too. This decides
    // between taking the reaction back and sending it.
    const isGiven = message.own_reactions?.some((own) => own.type === type && own.user.id === client.userID);
    // The channel applies the reaction optimistically, and rolls it back on failure.
    (isGiven ? channel.deleteReaction(message.id, type) : channel.sendReaction(message.id, type)).catch((error) => {
      noteFailure(error);
      // Gives the list the message as it was in the render that the touch came from.
      updateMessage?.(message);
    });
  }

  function handleAction(name: string, value: string, touch: GestureResponderEvent) {
    touch.preventDefault();
    // The name becomes the key of the request: name 'choice' and value 'yes' give `{ choice: 'yes'
    // }`.
    channel.sendAction(message.id, { [name]: value }).then(takeAnswer, noteFailure);
  }

  function handleFlag(touch?: GestureResponderEvent) {
    touch?.preventDefault();
    client.flagMessage(message.id).catch(noteFailure);
  }

  function handleMute(touch?: GestureResponderEvent) {
    touch?.preventDefault();
    if (message.user) client.muteUser(message.user.id).catch(noteFailure);
  }

  // The caller's handler runs before the keyboard is dismissed. The layout receives this function
  // too, for touches that a pressable inside it catches.
  function onTouch(touch: GestureResponderEvent) {
    props.onMessageTouch?.(touch, message);
    if (dismissKeyboardOnMessageTouch) dismissKeyboard();
  }

  // The spread props come first, so the values worked out here replace those of the same name.
  // `openThread` stays undefined if the list gave none, so a layout can tell that there is no
  // thread to open.
  return (
    <Pressable accessible={false} onPress={onTouch} tabIndex={-1}>
      <Layout
        {...props}
        {...{ groupStyles, messageActions, isMyMessage, isAdmin, handleReaction, handleAction, handleFlag, handleMute }}
        actionsEnabled={message.type === 'regular' && message.status === 'received'}
        canDeleteMessage={mayChange}
        canEditMessage={mayChange}
        getTotalReactionCount={() => totalReactionCount(message.reaction_counts, props.emojiData)}
        handleDelete={() => client.deleteMessage(message.id).then(takeAnswer, noteFailure)}
        handleEdit={() => props.setEditingState?.(message)}
        Message={Message}
        handleRetry={(failed) => props.retrySendMessage?.(failed)}
        onMessageTouch={onTouch}
        openThread={openThread && (() => openThread(message))}
        reactionsEnabled={channel.config.reactions}
        repliesEnabled={channel.config.replies}
      />
    </Pressable>
  );
}
MessageBase.themePath = 'message';
MessageBase.extraThemePaths = ['avatar'];

/**
 * The message is compared by identity, so a change has to arrive as a new object. `groupStyles`
 * and `readBy` are compared by their entries, so a fresh array with the same content causes no
 * render.
 */
const looksTheSame = (a: MessageProps, b: MessageProps) =>
  a.message === b.message &&
  a.channel === b.channel &&
  a.editing === b.editing &&
  a.lastReceivedId === b.lastReceivedId &&
  shallowEqual(a.groupStyles, b.groupStyles) &&
  shallowEqual(a.readBy, b.readBy);

/** @unused Holds a message's rights and operations, and hands them to its layout. */
export const Message: ComponentType<MessageProps & { style?: ThemeOverrides }> = memo(
  withKeyboardContext(themed(MessageBase)),
  looksTheSame,
);
