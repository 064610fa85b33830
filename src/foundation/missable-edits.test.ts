import { expect, test } from 'vitest';
import { MissableEdits } from './missable-edits';
import { clearAuthTokens } from './storage/tokens';

const put = (name: string) => (names: string[]) => (names.includes(name) ? names : [...names, name]);

test('a read repeats what was not stored when it began, also for two reads at once, but nothing of the user before', async () => {
  const edits = new MissableEdits<string[]>();
  edits.add(put('saved'));
  const old = edits.beginRead();
  let store = () => {};
  const write = new Promise<void>((resolve) => {
    store = resolve;
  });
  edits.add(put('liked'), write);
  const later = edits.beginRead();
  edits.add(put('renamed'));
  store();
  await write;
  expect(old([])).toEqual(['liked', 'renamed']);
  expect(later(['liked'])).toEqual(['liked', 'renamed']);
  expect(edits.beginRead()([])).toEqual([]);

  edits.add(put('pressed just before the sign-out'), new Promise(() => {}));
  await clearAuthTokens();
  expect(edits.beginRead()([])).toEqual([]);
});
