import { format } from 'node:util';
import { screen } from '@testing-library/react-native/pure';
import { processColor, StyleSheet } from 'react-native';

// biome-ignore lint/suspicious/noReactNativeDeepImports: the list of styles is nowhere else
const nativeStyles = require('react-native/Libraries/Components/View/ReactNativeStyleAttributes').default;
/** Meant for the browser, and without harm on a phone. */
const IGNORED_STYLES = ['touchAction'];
const LENGTH = /^((min|max)?(width|height)|top|left|right|bottom|(margin|padding)\w*|\w*gap|flexBasis)$/i;
const NUMBER = /^(fontSize|lineHeight|letterSpacing|opacity|zIndex|flex|border\w*Width)$/;
const BROWSER_PROPS = /^(dataSet|data-.*|onKeyDown|onKeyUp|onWheel|onScrollEnd|onContextMenu|onMouse(Down|Up|Move))$/;

function isForPhones(name: string, value: unknown): boolean {
  if (value == null || IGNORED_STYLES.includes(name)) return true;
  if (!(name in nativeStyles)) return false;
  if (typeof value !== 'string') return true;
  if (/color$/i.test(name)) return processColor(value) != null;
  if (LENGTH.test(name)) return /^(auto|-?[\d.]+%)$/.test(value);
  if (name === 'position') return /^(absolute|relative|static)$/.test(value);
  if (name === 'display') return /^(flex|none|contents)$/.test(value);
  return !NUMBER.test(name);
}

type Drawn = { type: string; props: Record<string, unknown>; children: (Drawn | string)[] | null };

/** The test renderer accepts anything, so this checks the rules that the native renderer enforces. */
function faultsIn({ type, props, children }: Drawn, isInText = false): string[] {
  const holdsText = isInText || /Text|TSpan/.test(type);
  const styles = Object.entries(StyleSheet.flatten(props.style as object) ?? {});
  return [
    ...(/^[a-z]/.test(type) ? [`<${type}> is an element of the browser.`] : []),
    ...Object.keys(props).flatMap((name) => (BROWSER_PROPS.test(name) ? `<${type}> has the browser's ${name}.` : [])),
    ...styles.flatMap(([name, value]) =>
      isForPhones(name, value) ? [] : `<${type}> has the style ${name}: ${value}.`,
    ),
    ...(children ?? []).flatMap((child) => {
      if (typeof child !== 'string') return faultsIn(child, holdsText);
      return holdsText ? [] : `"${child}" stands outside a <Text>.`;
    }),
  ];
}

/**
 * Harmless warnings: flows update state outside `act`, route params hold callbacks, and "Settings" names both a stack
 * and its first screen.
 */
const EXPECTED =
  /not wrapped in act|Non-serializable values were found in the navigation state|same name nested inside/;

// A screen that throws is caught by its boundary and a flow by its root: only their reports tell of it.
const reported: string[] = [];
for (const kind of ['error', 'warn'] as const)
  console[kind] = (...words) => {
    const text = format(...words);
    if (!EXPECTED.test(text)) reported.push(text.split('\n', 4).join('\n'));
  };

export const hasReports = () => reported.length > 0;

/** What was reported since the last call, and what is wrong with what is drawn now. */
export const takeFaults = (): string[] => [
  ...new Set([...reported.splice(0), ...[screen.toJSON() ?? []].flat().flatMap((root) => faultsIn(root as Drawn))]),
];
