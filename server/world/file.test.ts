/*
 * Checks what the server promises about its data file: a change is saved before it is answered, a
 * failed save leaves no trace, and one running server at a time holds the file. Most tests start
 * real servers on a file in a temporary folder of their own, send requests through `start`, and
 * look at the answers or at the file. One test drives `WorldFile` directly, because it has to
 * control how two changes overlap.
 */
import { spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type ServerOptions, startServer } from '@server/start';
import { ask } from '@server/testing/ask';
import { askChat, connectChat } from '@server/testing/chat';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { WorldFile } from './file';
import type { World } from './world';

let dataFile: string;
beforeEach(() => {
  const folder = mkdtempSync(join(tmpdir(), 'world-'));
  dataFile = join(folder, 'world.json');
  onTestFinished(() => rmSync(folder, { recursive: true }));
});

/**
 * Signs in one player and returns the server with two requests made as that player. `options` is
 * spread last, so a test can name another data file. The stop is registered before the sign-in, so
 * a failure there leaves no server running.
 */
async function start(options: ServerOptions = {}) {
  const server = await startServer({ dataFile, ...options });
  onTestFinished(server.stop);
  const { access_token: token } = await server.hooks.signIn('player@quorvel.test');
  const json = {
    email: '',
    phone: '',
    preferredDays: [],
    preferredTimes: [],
    specialRequest: '',
    trainees: [],
    sourceId: 'card_2_4242',
  };
  return {
    ...server,
    // Books package 614 of the coaching seed, which must stay bookable for these tests.
    book: () => ask(`${server.url}/api/v5.5/course/614/enrollments`, { token, json }),
    // The tests compare this count with an earlier one, so they don't depend on how many payments
    // the sample data holds.
    payments: async () => (await ask(`${server.url}/api/v5.2/payments/paid`, { token })).body.metaData.totalItemCount,
  };
}

/**
 * A folder at this path makes any attempt to write a file there fail, while the data file itself
 * stays readable.
 */
const blockWriting = () => mkdirSync(`${dataFile}.new`);
const allowWriting = () => rmSync(`${dataFile}.new`, { recursive: true });

test('what was answered outlives a server that is killed at once', async () => {
  const first = await start();
  const before = await first.payments();
  expect((await first.book()).status).toBe(200);

  // All that a killed server leaves: the file as it is now, and the lock of a process that has ended.
  const left = `${dataFile}.left`;
  // Copied right after the answer and without stopping the server, so the payment has to be in the
  // file by then. The copy is needed because the first server is still running on the original.
  cpSync(dataFile, left);
  // `spawnSync` returns only when the child has exited, so this is the id of a process that has
  // ended.
  writeFileSync(`${left}.lock`, String(spawnSync(process.execPath, ['--version']).pid));
  expect(await (await start({ dataFile: left })).payments()).toBe(before + 1);
});

test('a change that cannot be saved fails and has not happened, and the server goes on', async () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  onTestFinished(() => logged.mockRestore());
  const server = await start();
  const before = await server.payments();

  blockWriting();
  expect((await server.book()).status).toBe(500);
  // Asks the running server, so this shows that the change is gone from its memory as well.
  expect(await server.payments()).toBe(before);

  allowWriting();
  expect((await server.book()).status).toBe(200);
  expect(await server.payments()).toBe(before + 1);
});

test('nobody hears of a message that could not be saved', async () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  onTestFinished(() => logged.mockRestore());
  const { url, hooks } = await start();
  const tokenOf = async (name: string, id: number) => {
    const { access_token: token } = await hooks.signIn(`${name}@quorvel.test`);
    return (await ask(`${url}/api/v5.2/users/${id}/chat`, { token })).body;
  };
  const [maya, leo] = [await tokenOf('organiser', 1), await tokenOf('player', 2)];
  const line = await connectChat({ token: maya, userId: 1, url });
  const say = async (id: string) =>
    (await askChat({ token: leo, url }, 'POST /channels/messaging/group-101/message', { message: { id, text: 'Hi' } }))
      .status;

  blockWriting();
  expect(await say('2-lost')).toBe(500);
  allowWriting();
  // Listens before the message is sent, as it could reach the socket before the answer to the
  // request arrives.
  const next = once(line.socket, 'message');
  expect(await say('2-kept')).toBe(200);
  await next;
  // A broadcast of the lost message would have come first on this socket and would be in the list.
  // Events without a message add nothing to it.
  expect(line.events.flatMap(({ message }) => message?.id ?? [])).toEqual(['2-kept']);
});

// The first three are valid JSON but no world; the last is not even JSON. The final start shows
// that `fresh` gets past the same file.
test.each(['[]', 'null', '7', '{'])('a data file that holds %s is refused and left as it is', async (text) => {
  writeFileSync(dataFile, text);
  await expect(startServer({ dataFile })).rejects.toThrow('--fresh');
  expect(readFileSync(dataFile, 'utf8')).toBe(text);
  await start({ fresh: true });
});

// The slow change raises `lastId` to 2 and waits; the second raises it to 3 and cannot be saved.
// Going back to the last saved state, 1, takes the slow change away too, so it must fail although
// writing works again when it finishes.
test('a change that is undone along with another one fails too', async () => {
  const file = new WorldFile(dataFile);
  const world = { lastId: 1 } as World;
  file.save(world);
  let finish = () => {};
  const slow = file.saveAfter(world, () => {
    world.lastId++;
    return new Promise<void>((resolve) => {
      finish = resolve;
    });
  });
  blockWriting();
  await expect(file.saveAfter(world, () => world.lastId++)).rejects.toThrow();
  allowWriting();
  finish();
  await expect(slow).rejects.toThrow('undone');
  expect(world.lastId).toBe(1);
});

test('a second server on the same file is refused before it changes anything', async () => {
  await (await start()).book();
  const stored = readFileSync(dataFile, 'utf8');
  // `fresh` is the harder case: a server that cleared the file before looking at the lock would
  // fail the comparison below.
  await expect(startServer({ dataFile, fresh: true })).rejects.toThrow('Another server');
  expect(readFileSync(dataFile, 'utf8')).toBe(stored);

  const other = `${dataFile}.other`;
  // The parent process is alive during the test, unlike the ended one in the first test, so its
  // lock must hold.
  writeFileSync(`${other}.lock`, String(process.ppid));
  await expect(startServer({ dataFile: other })).rejects.toThrow(`process ${process.ppid}`);
});

test('a server that does not get its port leaves the file to the next', async () => {
  // Something must already be listening on this port while the tests run, or the start would not
  // fail.
  const port = Number(new URL(process.env.EXPO_PUBLIC_API_URL ?? '').port);
  await expect(startServer({ dataFile, port })).rejects.toThrow('EADDRINUSE');
  await start();
});

test('answers that an earlier release has stored get the payments behind them', async () => {
  const first = await start();
  const { rsvps } = await first.hooks.world();
  // The file is rewritten below, so the first server has to let go of it before the second one
  // starts.
  await first.stop();
  const stored: World = JSON.parse(readFileSync(dataFile, 'utf8'));
  for (const answer of stored.rsvps) delete answer.paidBy;
  writeFileSync(dataFile, JSON.stringify(stored));
  const second = await start();
  // The comparison covers `paidBy`, so the second start must find the same payment ids again and
  // not make new ones.
  expect((await second.hooks.world()).rsvps).toEqual(rsvps);
});
