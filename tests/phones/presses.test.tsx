import { expect, jest, test } from '@jest/globals';
import type { ReactNode } from 'react';
import { Modal, Pressable } from 'react-native';
import { expectNextPress, guardPresses, guardUncovered, PressGuard } from '@/platform/PressGuard';

// The other tests call a view's handlers themselves. Here touches take their way through react-native's own renderer.
jest.mock('react-native/Libraries/ReactNative/ReactFabricPublicInstance/ReactFabricPublicInstance', () => ({
  createPublicRootInstance: () => null,
  createPublicInstance: (tag: number) => ({ tag, measure() {} }),
}));

interface View {
  tag: number;
  props: { testID?: string } | null;
  handle: unknown;
}

interface Renderer {
  register: (name: string, config: () => object) => void;
  render: (content: ReactNode, rootTag: number, callback: null, isConcurrent: boolean) => void;
}

/** Draws over a native side that only keeps the views, and returns what touches one of them. */
function drawOnPhone(content: ReactNode) {
  const views: View[] = [];
  let send = (_handle: unknown, _event: string, _touch: object) => {};
  const native = {
    createNode(tag: number, _name: string, _root: number, props: View['props'], handle: unknown) {
      views.push({ tag, props, handle });
      return {};
    },
    registerEventHandler(handler: typeof send) {
      send = handler;
    },
    createChildSet: () => ({}),
    appendChild() {},
    appendChildToSet() {},
    completeRoot() {},
    setIsJSResponder() {},
  };
  Object.assign(globalThis, { nativeFabricUIManager: native });
  const bubblingEventTypes = Object.fromEntries(
    ['Start', 'End'].map((part) => [`topTouch${part}`, { phasedRegistrationNames: { bubbled: `onTouch${part}` } }]),
  );
  const config = { validAttributes: { testID: true }, bubblingEventTypes, directEventTypes: {} };
  const renderer = (file: string) => jest.requireActual<Renderer>(`react-native/Libraries/Renderer/${file}`);
  const { register } = renderer('shims/ReactNativeViewConfigRegistry');
  for (const name of ['View', 'Modal']) register(name, () => ({ ...config, uiViewClassName: name }));
  renderer('implementations/ReactFabric-dev').render(content, 1, null, false);

  return (name: string, pageX: number) => {
    const view = views.find(({ props }) => props?.testID === name);
    const touch = { pageX, pageY: 50, locationX: 5, locationY: 5, identifier: 0, target: view?.tag, timestamp: 1 };
    send(view?.handle, 'topTouchStart', { ...touch, touches: [touch], changedTouches: [touch] });
    send(view?.handle, 'topTouchEnd', { ...touch, touches: [], changedTouches: [touch] });
  };
}

test('what has just opened takes no press where the last one was, in a modal too', () => {
  jest.useFakeTimers();
  const pressed: string[] = [];
  const button = (name: string) => <Pressable onPress={() => pressed.push(name)} testID={name} />;
  const touch = drawOnPhone(
    <PressGuard>
      {button('Going?')}
      <Modal visible>{button('Confirm')}</Modal>
    </PressGuard>,
  );
  const touching = (name: string, x: number) => {
    pressed.length = 0;
    touch(name, x);
    return pressed.length === 1;
  };

  expect(touching('Going?', 100)).toBe(true);
  guardPresses();
  expect(touching('Confirm', 110)).toBe(false);
  expect(touching('Confirm', 140)).toBe(false);
  expect(touching('Confirm', 300)).toBe(true);

  // Something else on the page opens meanwhile: the button under the finger is still the one that was pressed.
  guardPresses();
  expect(touching('Confirm', 300)).toBe(true);

  expect(touching('Going?', 100)).toBe(true);
  guardPresses();
  jest.advanceTimersByTime(600);
  expect(touching('Confirm', 100)).toBe(true);

  for (const [ms, counts] of [
    [200, false],
    [600, true],
  ] as const) {
    expect(touching('Going?', 100)).toBe(true);
    jest.advanceTimersByTime(ms);
    guardUncovered();
    expect(touching('Confirm', 100)).toBe(counts);
    jest.advanceTimersByTime(600);
  }

  // Whoever taps "Back" several times means each tap.
  for (const [ms, counts] of [
    [200, false],
    [350, true],
  ] as const) {
    jest.advanceTimersByTime(600);
    expect(touching('Going?', 100)).toBe(true);
    expectNextPress();
    guardPresses();
    jest.advanceTimersByTime(ms);
    expect(touching('Confirm', 100)).toBe(counts);
  }
});
