// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { allHeard } from '@/foundation/testing/under-way';
import { field, open, openAppAs, press, resetTestData, sees, type } from '@/shell/testing/open-app';
import type { BoardPostComment } from '../../components/comments/BoardPostComment';

/**
 * `vi.mock` runs before the imports, so the mock function its factory refers to has to be created
 * that early too.
 */
const drawn = vi.hoisted(() => vi.fn());

// The real comment is still drawn, so the screens behave as usual while each draw is counted.
vi.mock(import('../../components/comments/BoardPostComment'), async (load) => {
  const real = await load();
  const Counted: typeof BoardPostComment = (props) => {
    drawn();
    return <real.BoardPostComment {...props} />;
  };
  return { ...real, BoardPostComment: Counted };
});

beforeEach(resetTestData);

const SUNDAY = { boardId: 401, postId: 501 };

test.each(['PostDetail', 'Replies'] as const)('a letter typed in "%s" draws no comment anew', async (screen) => {
  await openAppAs('player');
  await open('PostDetail', SUNDAY);
  // The replies screen finds its comment among those the post's screen has loaded, so it is
  // reached through that screen.
  if (screen === 'Replies')
    await press(
      'Reply',
      (await sees('Could I bring a friend who has never played?')).closest(
        '[data-testid="board-comment"]',
      ) as HTMLElement,
    );
  await allHeard();
  // Draws made while the screen opened don't count.
  drawn.mockClear();
  await type('Add a comment', 'Me too');
  // Without this, a field that took no letters would pass as well.
  expect(field('Add a comment').value).toBe('Me too');
  expect(drawn).not.toHaveBeenCalled();
});
