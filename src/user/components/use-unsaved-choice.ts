import { useState } from 'react';

/** The user's unsaved choice; undefined until one is made. It is discarded when the content of `stored` changes. */
export function useUnsavedChoice<Choice>(stored: unknown) {
  const basis = JSON.stringify(stored);
  const [draft, setDraft] = useState<{ basis: string; choice: Choice }>();
  const choose = (choice: Choice) => setDraft({ basis, choice });
  return [draft && draft.basis === basis ? draft.choice : undefined, choose] as const;
}
