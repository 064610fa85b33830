import type { ReactNode } from 'react';
import { TextHead } from '@/ui/text/texts';
import { NoEventsImg, NoEventsWrapper } from './NoEventsWrapper';

/** What a group's list shows while it has no rows. The child is its picture, of 100 by 100. */
export const EmptyTab = ({ text, children }: { text: string; children: ReactNode }) => (
  <NoEventsWrapper>
    <NoEventsImg>{children}</NoEventsImg>
    <TextHead color="gray6" size={3} textAlign="center">
      {text}
    </TextHead>
  </NoEventsWrapper>
);
