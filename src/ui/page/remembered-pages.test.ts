// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { act, renderHook, waitFor } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { ApiClient } from '@/foundation/http/api-client';
import { RecordGone } from '@/foundation/http/failure';
import { forgetPages, keepSaved } from '@/foundation/http/remembered-pages';
import { signInAs } from '@/foundation/http/testing/calls';
import { clearAuthTokens } from '@/foundation/storage/tokens';
import { usePageData } from './use-page-data';

beforeEach(async () => {
  await testServer.reset();
  await signInAs('player');
  forgetPages();
});

const load = vi.fn<(id: number) => Promise<string>>();

const visit = () =>
  renderHook(({ id }) => usePageData(id, load, { rememberedAs: 'page' }), { initialProps: { id: 1 } });

async function visitOnce(value = 'The page') {
  load.mockResolvedValueOnce(value);
  const { result, unmount } = visit();
  await waitFor(() => expect(result.current.phase).toBe('ready'));
  unmount();
}

/** What a page shows at once when it is opened again. */
function seenAgain() {
  load.mockReturnValueOnce(new Promise(() => {}));
  const { result, unmount } = visit();
  const { value, isRemembered } = result.current;
  unmount();
  expect(isRemembered).toBe(value !== undefined);
  return value;
}

test('a page that is opened again shows what it showed last, and then what stands now', async () => {
  await visitOnce();
  load.mockResolvedValueOnce('The new page');
  const { result, rerender } = visit();
  expect(result.current).toMatchObject({ phase: 'loading', value: 'The page', isRemembered: true });
  await waitFor(() => expect(result.current).toMatchObject({ phase: 'ready', value: 'The new page' }));
  expect(result.current.isRemembered).toBeFalsy();

  load.mockReturnValueOnce(new Promise(() => {}));
  rerender({ id: 2 });
  expect(result.current.value).toBeUndefined();
  load.mockReturnValueOnce(new Promise(() => {}));
  rerender({ id: 1 });
  expect(result.current).toMatchObject({ value: 'The new page', isRemembered: true });
});

const write = (marksSeen = false) => ApiClient.putData('/notifications/checkAll', {}, { version: '5.1', marksSeen });

test.each<[string, () => Promise<unknown>, string | undefined]>([
  ['the user has only looked at something', () => write(true), 'The page'],
  ['the user has written something', () => write(), undefined],
  ['the session has ended', clearAuthTokens, undefined],
  [
    'it was found to be gone',
    async () => {
      load.mockRejectedValueOnce(new RecordGone());
      const { result } = visit();
      await waitFor(() => expect(result.current.isGone).toBe(true));
      expect(result.current.value).toBeUndefined();
    },
    undefined,
  ],
])('what it shows after %s', async (_, happens, value) => {
  await visitOnce();
  await happens();
  expect(seenAgain()).toBe(value);
});

test('an answer from before the end of a write is not remembered', async () => {
  const sending = testServer.hold(/checkAll/);
  const written = write();
  await sending.reached;
  await visitOnce('The old page');
  sending.release();
  await written;
  expect(seenAgain()).toBeUndefined();

  let answer = (_: string) => {};
  load.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const { result, unmount } = visit();
  await write();
  answer('The old page');
  await waitFor(() => expect(result.current.phase).toBe('ready'));
  unmount();
  expect(seenAgain()).toBeUndefined();
});

test('a page that is still open begins its next read with what was saved on top of it', async () => {
  load.mockResolvedValueOnce('The page');
  const { result } = visit();
  await waitFor(() => expect(result.current.phase).toBe('ready'));
  const reload = () => {
    load.mockReturnValueOnce(new Promise(() => {}));
    act(() => void result.current.reload());
    return result.current;
  };
  await write();
  expect(reload()).toMatchObject({ phase: 'loading', value: 'The page' });
  keepSaved('page', 1, 'The saved page');
  expect(reload()).toMatchObject({ phase: 'loading', value: 'The saved page' });
  expect(result.current.isRemembered).toBeFalsy();

  // What is still being written stays on show.
  act(() => result.current.change((value) => `${value}, liked`, new Promise(() => {})));
  expect(reload().value).toBe('The saved page, liked');
});

test('what a page has learned since its last read stays on show, and is remembered', async () => {
  load.mockResolvedValueOnce('12 members');
  const { result, unmount } = visit();
  await waitFor(() => expect(result.current.phase).toBe('ready'));
  act(() => result.current.change(() => '13 members'));
  load.mockRejectedValueOnce(new Error('offline'));
  act(() => void result.current.reload());
  expect(result.current.value).toBe('13 members');
  await waitFor(() => expect(result.current.phase).toBe('failed'));
  expect(result.current.value).toBe('13 members');

  let answer = (_: string) => {};
  load.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  act(() => void result.current.reload());
  act(() => result.current.change(() => '14 members'));
  await act(async () => answer('13 members'));
  expect(result.current).toMatchObject({ phase: 'ready', value: '14 members' });
  unmount();
  expect(seenAgain()).toBe('14 members');
});
