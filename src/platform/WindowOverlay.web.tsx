import type { ReactNode } from 'react';

export const WindowOverlay = ({ children }: { children: ReactNode }) => children;
