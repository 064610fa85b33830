import { useState } from 'react';

/** The user's unsaved choice; undefined until one is made. It is discarded when `stored` changes. */
export function useDraft<Choice>(stored: unknown) {
  const [draft, setDraft] = useState<{ basedOn: unknown; choice: Choice }>();
  const choose = (choice: Choice) => setDraft({ basedOn: stored, choice });
  return [draft && draft.basedOn === stored ? draft.choice : undefined, choose] as const;
}
