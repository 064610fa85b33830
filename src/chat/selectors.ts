import type { RootState } from '@/foundation/store/state';

/** The connected client of the chat; null while there is none. */
export const chatClientOf = ({ chat }: RootState) => chat.chatClient;
