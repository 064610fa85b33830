import { fireEvent, screen, waitFor } from '@testing-library/react-native/pure';
import type { Words } from '../routes/route-case';
import { hasReports } from './faults';
import { allHeard } from './network';

type Element = typeof screen.root;

/** Generous, because the first run compiles each screen while a test waits for it. */
export const PATIENCE = { timeout: 40_000, interval: 10 };
const SPOKEN = ['accessibilityLabel', 'aria-label', 'value', 'defaultValue', 'placeholder'];

const textOf = (node: Element | string): string =>
  typeof node === 'string' ? node : node.children.map(textOf).join('');

function wordsIn(root: Element): string[] {
  const drawn: Element[] = root.findAll(({ type }: Element) => typeof type === 'string');
  return drawn
    .flatMap((element) => [
      String(element.type) === 'Text' && textOf(element),
      String(element.type) === 'WebView' && element.props.source?.uri,
      ...SPOKEN.map((name) => element.props[name]),
    ])
    .filter((words) => typeof words === 'string' && words !== '');
}

/** Waits until the words are drawn: on the screen of that route, or else anywhere. A reported fault ends the waiting. */
export async function sees(wanted: Words | Words[], route?: string): Promise<void> {
  await waitFor(
    () => {
      if (hasReports()) return;
      const drawn = wordsIn(route ? screen.getByTestId(`screen-${route}`) : screen.UNSAFE_root);
      for (const words of [wanted].flat())
        if (!drawn.some((text) => (typeof words === 'string' ? text.includes(words) : words.test(text))))
          throw new Error(`"${words}" is not drawn. There is: ${[...new Set(drawn)].join(' | ')}`);
    },
    { ...PATIENCE, onTimeout: (error) => error },
  );
}

/** Presses the button of that name as soon as it is there and enabled, and waits for the calls that follow. */
export async function press(name: Words): Promise<void> {
  const button = await waitFor(() => {
    // On a phone, a modal blocks touches until it has finished closing.
    if (screen.queryAllByTestId('modal-closing', { includeHiddenElements: true }).length > 0)
      throw new Error('A modal is still closing.');
    return screen.getByRole('button', { name, disabled: false });
  }, PATIENCE);
  fireEvent.press(button);
  await allHeard();
}

export async function type(field: Words, text: string): Promise<void> {
  fireEvent.changeText(await screen.findByLabelText(field, {}, PATIENCE), text);
}

export async function chooseTab(name: string): Promise<void> {
  // On iOS the name goes on with ", tab, 1 of 3".
  fireEvent.press(await screen.findByRole('tab', { name: new RegExp(`^${name}(, |$)`) }, PATIENCE));
}

export async function longPress(text: string): Promise<void> {
  fireEvent(await screen.findByText(text, {}, PATIENCE), 'longPress');
}
