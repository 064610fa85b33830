// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Pressable } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { TextBody, TextCaption, TextHead, TextSubTitle } from './texts';

afterEach(cleanup);

const own = { lineHeight: 40 };

test.each<[string, ReactNode, object]>([
  ['a heading', <TextHead key="">x</TextHead>, { fontSize: '28px', lineHeight: '28px', fontWeight: 'bold' }],
  [
    'weight 2',
    <TextHead key="" weight={2}>
      x
    </TextHead>,
    { fontWeight: '500' },
  ],
  [
    'a small heading',
    <TextHead key="" size={4}>
      x
    </TextHead>,
    { fontSize: '16px', lineHeight: 'normal' },
  ],
  [
    "a heading's own line height",
    <TextHead key="" style={own}>
      x
    </TextHead>,
    { lineHeight: '28px' },
  ],
  [
    "a title's own line height",
    <TextSubTitle key="" style={own}>
      x
    </TextSubTitle>,
    { lineHeight: '22px' },
  ],
  [
    "running text's own line height",
    <TextBody key="" style={own}>
      x
    </TextBody>,
    { lineHeight: '40px' },
  ],
  [
    'small running text',
    <TextBody key="" size={1}>
      x
    </TextBody>,
    { fontSize: '14px', lineHeight: '20px' },
  ],
  [
    'a caption',
    <TextCaption key="" size={1}>
      x
    </TextCaption>,
    { fontSize: '12px', lineHeight: '14px' },
  ],
  [
    'a name in a row, which keeps beside its picture in any script',
    <TextBody key="" numberOfLines={2}>
      x
    </TextBody>,
    { textAlign: 'left' },
  ],
  [
    'a number in a row, with a place of its own',
    <TextBody key="" numberOfLines={1} textAlign="right">
      x
    </TextBody>,
    { textAlign: 'right' },
  ],
  [
    'the beginning of a post, which is aligned as its script is',
    <TextBody key="" numberOfLines={3}>
      x
    </TextBody>,
    { textAlign: 'start' },
  ],
])('%s', (_, text, look) => {
  render(text);
  const style = getComputedStyle(screen.getByText('x'));
  expect(Object.fromEntries(Object.keys(look).map((name) => [name, style[name as 'fontSize']]))).toEqual(look);
});

test('the Enter key follows a link, and does not press the row around it', () => {
  const pressed = { row: vi.fn(), link: vi.fn() };
  render(
    <Pressable onPress={pressed.row}>
      <TextBody onPress={pressed.link}>Terms</TextBody>
    </Pressable>,
  );
  fireEvent.keyDown(screen.getByRole('link', { name: 'Terms' }), { key: 'Enter' });
  fireEvent.keyUp(document, { key: 'Enter' });
  expect([pressed.link, pressed.row].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
});
