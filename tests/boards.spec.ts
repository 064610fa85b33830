import type { Locator } from '@playwright/test';
import { KICKERS } from '@server/world/groups';
import { expect, test } from './fixture';
import type { Person } from './person';

const COMMENT = 'Add a comment';

const button = (inside: Locator, name: string) => inside.getByRole('button', { name, exact: true });

const goalkeeperCard = ({ shown }: Person) =>
  shown('HomeScreen').getByTestId('board-post').filter({ hasText: 'Goalkeeper looking for a team' });

async function openPosts(person: Person, email: string) {
  await person.openAs(email);
  await person.page.getByRole('tab', { name: 'Posts' }).click();
}

test('a user joins two communities, and writes a post with a photo and a tag', async ({
  page,
  openAs,
  shown,
  press,
  field,
  hooks,
}) => {
  await openAs('organiser@quorvel.test');
  await page.getByRole('tab', { name: 'Explore' }).click();
  await page.getByRole('tab', { name: 'Community' }).click();
  const joining = hooks.hold(/^POST .*\/boards$/);
  await press('Join Pasadena');
  await expect(button(shown('Explore'), 'Join Pasadena')).toHaveAttribute('aria-busy', 'true');
  joining.release();
  await expect(page.getByText('Joined', { exact: true })).toBeVisible();
  await expect(page.getByText('Joined', { exact: true })).toBeHidden();
  await press('Visit Pasadena');
  await expect(page.getByRole('heading', { name: 'Pasadena' })).toBeVisible();
  await expect(shown('Community').getByText('Finishing clinic: four spots')).toBeVisible();
  await press('Back');

  await shown('Explore').getByText('Burbank', { exact: true }).click();
  await press('Post');
  await expect(page.getByText('No Authority')).toBeVisible();
  await press('OK');
  await press('Join community');
  await expect(button(shown('Community'), 'Join community')).toBeHidden();
  await expect(shown('Community').getByText('Flat soles, please')).toBeVisible();
  await press('Post');
  await expect(page.getByRole('heading', { name: 'Create Post' })).toBeVisible();

  await field('Title*').fill('Friendly on Sunday?');
  await field('What do you want to talk about').fill(`We bring the ball.${'\n'.repeat(40)}See you!`);
  const library = page.waitForEvent('filechooser');
  const uploading = hooks.hold(/^POST .*\/boards\/image$/);
  await press('Add a photo');
  await (await library).setFiles('src/assets/app/icon.png');
  await expect(page.getByRole('button', { name: 'Post', exact: true })).toBeDisabled();
  uploading.release();
  await expect(button(shown('CreatePost'), 'Remove photo')).toBeInViewport();
  await press('Click to tag your group or event');
  await page.getByRole('checkbox', { name: 'Silver Lake Sunday Kickers' }).click();
  await press('Done');
  // The browser's Back asks as the cross does.
  await page.goBack();
  await expect(page.getByRole('dialog', { name: 'Discard this draft?' })).toBeVisible();
  await press('Cancel');
  await press('Post');
  await expect(shown('PostDetail').getByText('We bring the ball.')).toBeVisible();
  await press('Back');

  const card = shown('Community').getByTestId('board-post').first();
  await expect(card.getByRole('button', { name: /^Friendly on Sunday/ }).locator('img')).toBeVisible();
  await expect(button(card, 'Silver Lake Sunday Kickers')).toBeVisible();
});

test('a like shows at once and lasts; one that is refused goes again, and the user is told', async ({
  person,
  page,
  press,
  shown,
  hooks,
}) => {
  const LIKE = /^(POST|DELETE) .*\/boards\/all\/posts\/\d+$/;
  const card = goalkeeperCard(person);
  await openPosts(person, 'player@quorvel.test');

  const refusal = hooks.hold(LIKE);
  hooks.fail(LIKE);
  await button(card, 'Like').click();
  await expect(button(card, 'Liked')).toBeVisible();
  await expect(card).toContainText('5 Likes');
  refusal.release();
  await expect(card).toContainText('4 Likes');
  await expect(page.getByRole('dialog')).toContainText('The request cannot be completed');
  await press('Ok');

  await button(card, 'Like').click();
  await expect.poll(() => hooks.calls(LIKE).map(({ status }) => status)).toEqual([500, 200]);
  await page.reload();
  await page.getByRole('tab', { name: 'Posts' }).click();
  await expect(button(card, 'Liked')).toBeVisible();
  await press('5 Likes ·');
  await expect(button(shown('BoardPostLikes'), 'Leo Park')).toBeVisible();
});

test('two people talk under a post, and nothing typed is lost', async ({ person: leo, other: maya, hooks }) => {
  const row = ({ page }: Person, text: string) =>
    page.getByTestId('board-comment').filter({ hasText: text, visible: true });
  const openPost = async (person: Person, email: string) => {
    await openPosts(person, email);
    await button(goalkeeperCard(person), 'Comment').click();
    await expect(person.field(COMMENT)).toBeFocused();
  };

  await openPost(leo, 'player@quorvel.test');
  await leo.field(COMMENT).fill('Which evenings?');
  const sending = hooks.hold(/^POST .*\/comments$/);
  hooks.fail(/^POST .*\/comments$/, 503);
  await leo.press('Post');
  await expect(leo.field(COMMENT)).toHaveValue('');
  sending.release();
  await leo.press('Ok');
  await expect(leo.field(COMMENT)).toHaveValue('Which evenings?');
  await leo.press('Post');
  await expect(row(leo, 'Which evenings?')).toHaveCount(1);

  await openPost(maya, 'organiser@quorvel.test');
  await button(row(maya, 'Which evenings?'), 'Reply').click();
  await maya.shown('Replies').getByRole('textbox').fill('Tuesdays, he told me.');
  await maya.press('Post');
  await expect(row(maya, 'Tuesdays, he told me.')).toBeVisible();

  await leo.press('Back');
  await goalkeeperCard(leo).getByText('Goalkeeper looking for a team').click();
  await button(row(leo, 'Tuesdays, he told me.'), 'Reply').click();
  await expect(button(leo.shown('Replies'), 'Stop replying to Maya')).toBeVisible();
  await leo.field(COMMENT).pressSequentially('Thanks!!');
  await leo.field(COMMENT).press('Backspace');
  await leo.press('Post');
  await expect(leo.shown('Replies').getByTestId('board-comment')).toContainText([
    'Which evenings?',
    'Tuesdays, he told me.',
    'Maya Torres Thanks!',
  ]);

  await leo.press('Back');
  await expect(leo.shown('PostDetail')).toContainText('4 Comments');
  expect((await leo.field(COMMENT).boundingBox())?.height).toBeGreaterThan(30);
  await button(row(leo, 'Thanks!'), 'Comment menu').click();
  await leo.press('Delete Comment');
  await leo.press('Delete');
  await expect(row(leo, 'Thanks!')).toHaveCount(0);
  await expect(leo.shown('PostDetail')).toContainText('3 Comments');
});

test('a link opens a discussion: a stranger reads it, a member takes part', async ({
  person,
  shown,
  press,
  page,
  field,
  hooks,
  baseURL,
}) => {
  const { groups } = await hooks.world();
  const discussion = shown('Discussion');
  const follow = async (email: string, group: string | number | undefined) => {
    await person.openAs(email);
    await expect(shown('HomeScreen')).toBeVisible();
    await hooks.openLink(`${baseURL}/redirectapp/${group}/discussion/801`);
    await expect(discussion.getByText(/^The field is closed for reseeding/)).toBeVisible();
    await expect(discussion.getByTestId('discussion-comment')).toHaveCount(3);
  };

  await follow('coach@quorvel.test', KICKERS);
  await expect(field(COMMENT)).toHaveCount(0);
  await press('Like');
  await expect(page.getByText("Can't like a discussion")).toBeVisible();
  await press('Not now');

  await follow('player@quorvel.test', groups.find(({ id }) => id === KICKERS)?.slug);
  await press('Like');
  await press('Comment');
  await expect(field(COMMENT)).toBeFocused();
  await field(COMMENT).fill('Elysian Park for me.');
  await press('Reply');
  await expect(discussion.getByTestId('discussion-comment').last()).toContainText('Elysian Park for me.');
  await expect(discussion).toContainText('4 Comments');
  await press('4 Likes');
  await expect(shown('DiscussionLikes').getByText('Leo Park')).toBeVisible();
});
