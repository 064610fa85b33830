// @vitest-environment happy-dom
import { afterEach, expect, it, vi } from 'vitest';
import { showAlert } from './alert';

const shown = () =>
  [...document.querySelectorAll('[role=alertdialog]')].map((it) => it.querySelector('h2')?.textContent);
const press = (text: string) =>
  [...document.querySelectorAll('button')].find((button) => button.textContent === text)?.click();
const pressEscape = () =>
  document.querySelector('dialog')?.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }));

afterEach(() => expect(shown()).toEqual([]));

it('shows one alert at a time, also those that an answer opens', () => {
  const answers: string[] = [];
  showAlert('First', 'Text', [
    { text: 'No', style: 'cancel' },
    {
      text: 'Yes',
      onPress: () => {
        answers.push('yes');
        showAlert('Third');
      },
    },
  ]);
  showAlert('Second', undefined, [{ text: 'Fails', onPress: () => expect.fail('thrown by the caller') }]);
  expect(shown()).toEqual(['First']);
  press('Yes');
  expect([answers, shown()]).toEqual([['yes'], ['Second']]);
  expect(() => press('Fails')).toThrow('thrown by the caller');
  expect(shown()).toEqual(['Third']);
  press('OK');
});

it('leaves a notice by the key Escape only when it may be cancelled', () => {
  const onDismiss = vi.fn();
  showAlert('Stays', '', [{ text: 'Done' }], { onDismiss });
  pressEscape();
  expect(shown()).toEqual(['Stays']);
  press('Done');
  expect(onDismiss).not.toHaveBeenCalled();

  showAlert('Goes', '', [], { cancelable: true, onDismiss });
  pressEscape();
  expect(onDismiss).toHaveBeenCalledOnce();
});

it('starts a question on "Cancel", which Escape presses', () => {
  const answers: string[] = [];
  showAlert(
    'Sure?',
    '',
    ['Cancel', 'Ok'].map((text) => ({ text, onPress: () => answers.push(text) })),
  );
  expect(document.activeElement?.textContent).toBe('Cancel');
  pressEscape();
  expect(answers).toEqual(['Cancel']);
});

it('takes texts of other users as texts', () => {
  showAlert('<img src=x onerror=alert(1)>', '<b>bold</b>');
  expect(document.querySelectorAll('dialog img, dialog b')).toHaveLength(0);
  press('OK');
});
