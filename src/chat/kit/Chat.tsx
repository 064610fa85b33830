import { createContext, type ReactNode, useMemo, useState } from 'react';
import type { ChatChannel, ChatClient } from '../client/chat-client';
import type { ThemeOverrides } from '../theme/overrides';
import { ThemeProvider } from '../theme/themed';
import { useProvided } from './contexts';

export interface ChatContextValue {
  client: ChatClient;
  /** The channel that was last opened from a list. */
  channel: ChatChannel | undefined;
  setActiveChannel: (channel?: ChatChannel) => void;
}

const Context = createContext<ChatContextValue | undefined>(undefined);

export const useChatContext = () => useProvided(Context, 'Chat');

interface ChatProps {
  client: ChatClient;
  style?: ThemeOverrides;
  children?: ReactNode;
}

/** The root of the chat kit: provides the client and the theme. */
export function Chat({ client, style, children }: ChatProps) {
  const [channel, setActiveChannel] = useState<ChatChannel>();
  const value = useMemo(() => ({ client, channel, setActiveChannel }), [client, channel]);
  return (
    <Context value={value}>
      <ThemeProvider style={style}>{children}</ThemeProvider>
    </Context>
  );
}
