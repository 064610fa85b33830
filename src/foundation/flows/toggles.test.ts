import { expect, test } from 'vitest';
import { RequestFailure } from '@/foundation/http/failure';
import { pressToggle } from './toggles';

const lost = new RequestFailure('timeout', { config: { url: '/likes', method: 'post' } });

// Quick presses: "+" for on, "-" for off, "!" before one whose call fails, "?" before one whose first answer is lost. The first call is on its way before the next press.
test.each([
  ['a press', '+', '+', true],
  ['one that is taken back', '+ -', '+ -', false],
  ['of several only the newest, which is stored already', '+ - +', '+', true],
  ['a failure, which is taken back', '!+', '+', false],
  ['a failed withdrawal', '+ !-', '+ -', true],
  ['a lost answer', '?+', '+ +', true],
  ['failures alone', '!+ !-', '+ -', false],
  ['a withdrawal of what may have arrived in spite of a failure', '!+ -', '+ -', false],
  ['a second try', '!+ - +', '+ +', true],
])('%s: of "%s" it sends "%s"', async (item, presses, sent, isOnInTheEnd) => {
  const calls: string[] = [];
  let running = 0;
  let isOn = false;
  const press = (wish: string) =>
    pressToggle({
      item,
      isOn: wish.endsWith('+'),
      send: async () => {
        expect(++running).toBe(1);
        calls.push(wish.slice(-1));
        await Promise.resolve();
        running--;
        if (wish.startsWith('!')) throw new Error('offline');
        if (wish.startsWith('?') && calls.length === 1) throw lost;
      },
      show: (state) => {
        isOn = state;
      },
    });

  const [first = '', ...others] = presses.split(' ');
  const ends = [press(first)];
  await Promise.resolve();
  ends.push(...others.map(press));
  expect(isOn).toBe(presses.endsWith('+'));
  await Promise.all(ends);
  expect([calls.join(' '), isOn]).toEqual([sent, isOnInTheEnd]);
});
