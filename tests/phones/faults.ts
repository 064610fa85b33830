import { format } from 'node:util';
import { screen } from '@testing-library/react-native/pure';
import { processColor, StyleSheet } from 'react-native';

// biome-ignore lint/suspicious/noReactNativeDeepImports: the list of styles is nowhere else
const nativeStyles = require('react-native/Libraries/Components/View/ReactNativeStyleAttributes').default;
/** Meant for the browser, and without harm on a phone. */
const IGNORED_STYLES = ['touchAction', 'contentVisibility'];
const LENGTH = /^((min|max)?(width|height)|top|left|right|bottom|(margin|padding)\w*|\w*gap|flexBasis)$/i;
const NUMBER = /^(fontSize|lineHeight|letterSpacing|opacity|zIndex|flex|border\w*Width)$/;
const BROWSER_PROPS = /^(dataSet|data-.*|onKeyDown|onKeyUp|onWheel|onScrollEnd|onContextMenu|onMouse(Down|Up|Move))$/;

const TEXT_PROPS = /^(aria-label|accessibility(Label|Hint|Role|LiveRegion)|testID|nativeID)$/;
const ANDROID_ROLES =
  'none button togglebutton link search image imagebutton keyboardkey text adjustable summary header alert checkbox combobox menu menubar menuitem progressbar radio radiogroup scrollbar spinbutton switch tab tablist timer list toolbar'.split(
    ' ',
  );

const holdsNaN = (value: unknown): boolean =>
  typeof value === 'object' && value ? Object.values(value).some(holdsNaN) : Number.isNaN(value);

/** Why a phone crashes on a property, or leaves it out. */
function faultOf(type: string, name: string, props: Record<string, unknown>): string | undefined {
  const value = props[name];
  if (value == null) return undefined;
  if (BROWSER_PROPS.test(name)) return "is the browser's";
  if (TEXT_PROPS.test(name) && typeof value !== 'string') return `is no text: ${value}`;
  if (name === 'accessibilityRole' && !ANDROID_ROLES.includes(`${value}`)) return `is unknown to Android: ${value}`;
  if (name === 'aria-live' && type === 'Text') return 'says nothing on a text: it takes accessibilityLiveRegion';
  // A view that only lays out is never made, and nor is what it should say or hear.
  if (/^(aria-live|accessibilityLiveRegion|onAccessibilityEscape)$/.test(name) && type === 'View')
    return props.collapsable === false ? undefined : 'needs collapsable={false}';
}

function isForPhones(name: string, value: unknown): boolean {
  if (value == null || IGNORED_STYLES.includes(name)) return true;
  if (holdsNaN(value)) return false;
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
    ...Object.keys(props).flatMap((name) => {
      const fault = faultOf(type, name, props);
      return fault ? `The ${name} of a <${type}> ${fault}.` : [];
    }),
    ...styles.flatMap(([name, value]) =>
      isForPhones(name, value) ? [] : `<${type}> has the style ${name}: ${format(value)}.`,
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
