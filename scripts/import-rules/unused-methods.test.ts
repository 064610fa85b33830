import { expect, test } from 'vitest';
import { unusedMethodsIn } from './unused-methods';

const PART = `export const clubCalls = {
  async open() {},
  /** @unused */
  close: () => {},
  join,
};`;
const SERVICE = 'export const ClubService = { ...clubCalls };';

/** What is found when a file holds this code. */
const found = (code: string, file = 'src/clubs/screens/Club.tsx') =>
  unusedMethodsIn([
    ['src/clubs/calls/clubs.ts', PART],
    ['src/clubs/service.ts', SERVICE],
    [file, code],
  ]).map((line) => line.replace('src/clubs/calls/clubs.ts: ClubService.', ''));

const JOIN = 'join is called by nothing.';
const OPEN = 'open is called by nothing.';
const CLOSE = 'close is called: take its mark `@unused` off.';

test.each([
  ['ClubService.open(); load(ClubService.join);', []],
  ['ClubService.open(); OtherService.join();', [JOIN]],
  ['/** Like `ClubService.open`. */ ClubService.join();', [OPEN]],
  ['ClubService.open(); ClubService.join(); ClubService.close();', [CLOSE]],
])('after %s', (code, lines) => {
  expect(found(code)).toEqual(lines);
});

test('a call in a test does not count', () => {
  expect(found('ClubService.open(); ClubService.join();', 'src/clubs/service.test.ts')).toEqual([OPEN, JOIN]);
});
