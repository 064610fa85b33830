// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { Avatar } from '../components/Avatar';
import { withChatContext } from '../components/contexts';
import { css, originalCSS, setOriginalCSS } from './css';
import { defaultTheme } from './default-theme';
import { withOverrides } from './overrides';
import { themed } from './themed';
import { valueAt } from './tree';

// The last test reads the text of the whole body, so views left over from an earlier test would
// change its result.
afterEach(cleanup);

// Each style is applied with the theme path "avatar". The key `container` is found as
// `avatar.container`, but its string stays a bare string, since the root has no `container`; the
// full path `avatar.fallback` gets its string wrapped as `{ css }`.
test.each([
  [{ container: { css: 'top: 1px' } }, 'avatar.container', { css: 'top: 1px' }],
  [{ container: 'top: 1px' }, 'avatar.container', 'top: 1px'],
  [{ 'avatar.fallback': 'top: 1px' }, 'avatar.fallback', { css: 'top: 1px' }],
  [{ message: { file: { title: 'top: 1px' } } }, 'message.file.title', { css: 'top: 1px' }],
  [{ colors: { primary: 'red' } }, 'colors', { ...defaultTheme.colors, primary: 'red' }],
  [{ 'message.text.rightBorderWidth': 2 }, 'message.text.rightBorderWidth', 2],
])('an avatar with the style %j changes %s', (style, path, expected) => {
  // The copy shows that merging builds new records and leaves the shared default theme as it was.
  const before = structuredClone(defaultTheme);
  expect(valueAt(withOverrides(defaultTheme, style, 'avatar'), path)).toEqual(expected);
  expect(defaultTheme).toEqual(before);
});

test('a key that the theme lacks, or a view without a path, throws', () => {
  // Neither `avatar.frame` nor `frame` exists in the default theme, so both lookups fail.
  expect(() => withOverrides(defaultTheme, { frame: {} }, 'avatar')).toThrow('Unknown theme key frame');
  expect(() => themed(() => null)).toThrow('Only use themed on components that have a static themePath');
});

test('style texts become styles', () => {
  // "1.5px" becomes the number 1.5, while "50%" does not match the length pattern and stays text.
  expect(css({ css: 'border-top-width: 1.5px;\n color: rgba(0, 0, 0, 0.5) ; width: 50%' })).toEqual({
    borderTopWidth: 1.5,
    color: 'rgba(0, 0, 0, 0.5)',
    width: '50%',
  });
  // Between the backquotes stand an empty line, the rule, "theme" and another empty line. Dropping
  // the first and the last two leaves the rule.
  setOriginalCSS('avatar.text', 'styled.Text`\ncolor: red;\ntheme\n`');
  expect(originalCSS).toEqual({ avatar: { text: { defaultCSS: 'color: red;' } } });
});

test('an avatar whose picture fails shows two initials for good, in the style that it is given', () => {
  const style = { 'avatar.text': 'font-size: 9px' };
  const { rerender } = render(<Avatar image="https://a.test/1.png" name="Ana de Luz" style={style} />);
  fireEvent.error(screen.getByRole('img'));
  // A new address does not bring the picture back, and three words in the name still give two
  // initials.
  rerender(<Avatar image="https://a.test/2.png" name="Ana de Luz" style={style} />);
  expect(screen.getByText('Ad').style.fontSize).toBe('9px');
});

const BaseProbe = ({ client }: { client: unknown }) => <p>{String(client)}</p>;

test("a consumer has the context's fields, unless it is given its own", () => {
  const Probe = withChatContext(BaseProbe);
  // No provider surrounds the probes, so the first prints the context's null client and the second
  // its own: "null" and "own" join to "nullown".
  render([<Probe key="context" />, <Probe client="own" key="own" />]);
  expect([document.body.textContent, Probe.displayName]).toEqual(['nullown', 'Probe']);
});
