import { act, fireEvent, isInaccessible, screen, within } from '@testing-library/react';
import { expect, onTestFinished, vi } from 'vitest';
import { navigationRef } from '@/foundation/navigation/router';
import type { RouteName, RouteParams } from '@/foundation/navigation/routes';
import { goBack, navigate } from '@/foundation/navigation/service';
import { allHeard } from '@/foundation/testing/under-way';
import { PATIENCE_MS } from '@/foundation/testing/until';

/**
 * User actions and assertions for screen tests. Each step waits until the app is idle (`allHeard`), so no test depends
 * on the speed of the machine; to test the app during a request, hold that request. All steps also work with fake
 * timers.
 */
type Name = string | RegExp;

/** Runs `look` each time the app is idle, until it no longer throws. */
async function atRest<Found>(look: () => Found): Promise<Found> {
  await allHeard();
  const end = vi.getRealSystemTime() + PATIENCE_MS;
  while (true) {
    try {
      return look();
    } catch (failure) {
      if (vi.getRealSystemTime() > end) throw failure;
    }
    await allHeard();
  }
}

const pageText = () =>
  screen
    .queryAllByText(/\S/)
    .map(({ textContent }) => textContent)
    .join(' | ');

function theOne<Found>(found: Found[], what: string): Found {
  const [first] = found;
  if (first && found.length === 1) return first;
  throw new Error(`Expected one ${what} on show, found ${found.length}. The page says: ${pageText()}`);
}

const ROLES = ['button', 'tab', 'checkbox', 'radio', 'switch', 'link', 'menuitem', 'option'];

/** The control of that name that is on show. Where a button shares its name with another kind, the button. */
export function control(name: Name, inside = document.body): HTMLElement {
  let found: HTMLElement[] = [];
  for (const role of ROLES) if (found.length === 0) found = within(inside).queryAllByRole(role, { name });
  return theOne(found, `control "${name}"`);
}

/** The text field on show that has this label or placeholder. */
export function field(name: Name): HTMLInputElement {
  const named = new Set([...screen.queryAllByLabelText(name), ...screen.queryAllByPlaceholderText(name)]);
  const fields = [...named].filter((found) => found.matches('input, textarea') && !isInaccessible(found));
  return theOne(fields as HTMLInputElement[], `field "${name}"`);
}

export const isEnabled = (target: Name | HTMLElement) => !find(target).matches('[aria-disabled="true"], [disabled]');

const find = (target: Name | HTMLElement, inside?: HTMLElement) =>
  target instanceof HTMLElement ? target : control(target, inside);

/** Presses a button, tab, checkbox, switch or link, as soon as it is there and enabled. */
export async function press(target: Name | HTMLElement, inside?: HTMLElement): Promise<void> {
  const found = await atRest(() => {
    const found = find(target, inside);
    expect(isEnabled(found), `"${target}" is enabled`).toBe(true);
    return found;
  });
  fireEvent.click(found);
}

/** Presses a control twice before the next render, which might otherwise remove or disable it. */
export function pressTwice(name: Name): void {
  const button = control(name);
  act(() => {
    button.click();
    button.click();
  });
}

/** Replaces the text of a field, as soon as it is there. As in a browser, what is too long for the field is cut off. */
export async function type(name: Name, text: string): Promise<void> {
  const found = await atRest(() => field(name));
  const value = found.maxLength < 0 ? text : text.slice(0, found.maxLength);
  fireEvent.change(found, { target: { value } });
}

const textsOnShow = (text: Name) => screen.queryAllByText(text).filter((found) => !isInaccessible(found));

/** Waits until the text is on show, once. Unlike `findByText` it overlooks the screens that lie under the top one. */
export const sees = (text: Name) => atRest(() => theOne(textsOnShow(text), `text "${text}"`));

/** Waits until the app is at rest without this text on show. */
export const seesNo = (text: Name) => atRest(() => expect(textsOnShow(text), `"${text}" on show`).toHaveLength(0));

/** Opens a route, and comes back when its screen has loaded what it shows. */
export async function open<Route extends RouteName>(name: Route, ...params: RouteParams<Route>): Promise<void> {
  await act(async () => navigate(name, ...params));
  await allHeard();
}

/** One step back, as the phone's own gesture does. */
export async function back(): Promise<void> {
  await allHeard();
  await act(async () => goBack());
}

/** Waits until the route is the one on show, and gives its parameters. */
export const standsOn = (name: RouteName) =>
  atRest(() => {
    const route = navigationRef.getCurrentRoute();
    expect(route?.name).toBe(name);
    return route?.params;
  });

/** For a test about time: until it ends, pauses have their full length, and they and all timers move only with `pass`. */
export function stopClock(): void {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
  onTestFinished(() => void vi.useRealTimers());
}

/** Moves the stopped clock on, once the app is at rest, and waits for what follows. */
export async function pass(ms: number): Promise<void> {
  await allHeard();
  await act(() => vi.advanceTimersByTimeAsync(ms));
  await allHeard();
}
