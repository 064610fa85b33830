import { useState } from 'react';

/** What the user has chosen but not saved; undefined until then. It is dropped when `stored` is read anew. */
export function useDraft<Choice>(stored: unknown) {
  const [draft, setDraft] = useState<{ over: unknown; choice: Choice }>();
  const choose = (choice: Choice) => setDraft({ over: stored, choice });
  return [draft && draft.over === stored ? draft.choice : undefined, choose] as const;
}
