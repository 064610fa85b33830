import type { ReactNode } from 'react';
import { OverlayProvider } from '@/chat/kit/overlay/OverlayProvider';

/** Lets the chat draw the actions for a message above the whole app. */
export const OverlayWrapper = ({ children }: { children: ReactNode }) => <OverlayProvider>{children}</OverlayProvider>;
