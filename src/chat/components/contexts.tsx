import { type Context, createContext, useContext } from 'react';
import type { ChatClient } from '../client/chat-client';
import { type ChatView, nameOf } from '../theme/themed';

/** The props that the context supplies become optional. */
type Remaining<Props, Value> = Omit<Props, keyof Value> & Partial<Props>;

/** Makes a higher-order component that passes the context's fields as props. Explicit props take precedence. */
const consumerOf =
  <Value extends object>(context: Context<Value>) =>
  <Props extends object>(View: ChatView<Props>): ChatView<Remaining<Props, Value>> => {
    const Consumer = (props: Remaining<Props, Value>) => <View {...useContext(context)} {...(props as Props)} />;
    const { themePath, extraThemePaths } = View;
    return Object.assign(Consumer, { themePath, extraThemePaths, displayName: nameOf(View).replace('Base', '') });
  };

// The contexts of the app's own chat views. The kit has others, in `kit/`.
const ChatContext = createContext<{ client: ChatClient | null }>({ client: null });
export const MessageContentContext = createContext<{ onLongPress?: () => void }>({});
const KeyboardContext = createContext<object>({});
const ChannelContext = createContext<object>({});
const SuggestionsContext = createContext<object>({});

export const withChatContext = consumerOf(ChatContext);
export const withMessageContentContext = consumerOf(MessageContentContext);
/** @unused */
export const withKeyboardContext = consumerOf(KeyboardContext);
/** @unused */
export const withChannelContext = consumerOf(ChannelContext);
/** @unused */
export const withSuggestionsContext = consumerOf(SuggestionsContext);
