import { useEffect, useRef, useState } from 'react';
import { readAgain } from '@/foundation/navigation/read-again';
import type { ListOnShow } from './use-paged-list';

export interface SentComment {
  id: number;
  text: string;
  isStored: boolean;
}

/**
 * The comments that the user has just written and the list does not hold yet: they are on their way, or it could not be read
 * since. `SentComments` shows them.
 */
export function useSentComments({ phase, refresh }: Pick<ListOnShow<unknown>, 'phase' | 'refresh'>) {
  const [sent, setSent] = useState<SentComment[]>([]);
  const lastId = useRef(0);
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  if (phase === 'ready' && sent.some(({ isStored }) => isStored)) setSent(sent.filter(({ isStored }) => !isStored));

  async function send<Answer>(text: string, write: () => Promise<Answer>): Promise<Answer> {
    lastId.current += 1;
    const id = lastId.current;
    setSent((before) => [...before, { id, text, isStored: false }]);
    try {
      const answer = await write();
      // Together with the start of the reading, or the comment would count as read already.
      setSent((before) => before.map((comment) => (comment.id === id ? { ...comment, isStored: true } : comment)));
      if (isOpen.current) await refresh();
      // Its writer has gone back to a page that was read before the comment was stored.
      else readAgain();
      return answer;
    } catch (error) {
      setSent((before) => before.filter((comment) => comment.id !== id));
      throw error;
    }
  }

  return { sent, send };
}
