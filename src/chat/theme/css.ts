import type { Slot } from './default-theme';
import { merged, type Tree, treeOf } from './tree';

const LENGTH = /^-?\d*\.?\d+(px)?$/;

const parsed = new Map<string, object>();

function parse(text: string): object {
  const rules = [...text.matchAll(/([\w-]+)\s*:\s*([^;]*[^;\s])/g)].map(([, name = '', value = '']) => [
    name.replace(/-(\w)/g, (_dash, letter: string) => letter.toUpperCase()),
    LENGTH.test(value) ? Number.parseFloat(value) : value,
  ]);
  return Object.fromEntries(rules);
}

/**
 * The style of a slot, to be put last: `style={[styles.title, css(theme.channelPreview.title)]}`. A style text holds rules of
 * one value each, such as "border-width: 1px; color: red".
 */
export function css({ css: text }: Slot): object | undefined {
  if (!text) return undefined;
  if (!parsed.has(text)) parsed.set(text, parse(text));
  return parsed.get(text);
}

/** The style texts that were noted with `setOriginalCSS`, by theme path. */
export const originalCSS: Tree = {};

/**
 * Notes the rules in a style's source text: what stands between its backquotes, less the first line and the last two.
 * @unused
 */
export function setOriginalCSS(path: string, source: string): void {
  const [, text = ''] = source.split('`');
  const rules = text.split('\n').slice(1, -2).join('\n');
  Object.assign(originalCSS, merged(originalCSS, treeOf(`${path}.defaultCSS`, rules)));
}
