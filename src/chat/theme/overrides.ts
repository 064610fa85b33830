import { type ChatTheme, defaultTheme } from './default-theme';
import { isTree, merged, type Tree, treeOf, valueAt } from './tree';

/**
 * Overrides of the theme. A key may be a dotted path, and is resolved against the component's `themePath` first, then
 * against the root. A string given for a slot is its CSS text, but only if the key is a path from the root.
 */
export type ThemeOverrides = Tree;

const withStyleTexts = (style: Tree, above = ''): Tree =>
  Object.fromEntries(
    Object.entries(style).map(([key, value]) => {
      if (isTree(value)) return [key, withStyleTexts(value, `${above}${key}.`)];
      return [key, isTree(valueAt(defaultTheme, above + key)) ? { css: value } : value];
    }),
  );

/** A new theme. Throws on a key that the default theme does not hold. */
export function withOverrides(theme: ChatTheme, style: ThemeOverrides, themePath?: string): ChatTheme {
  let result: Tree = theme;
  for (const [key, value] of Object.entries(withStyleTexts(style))) {
    const paths = themePath ? [`${themePath}.${key}`, key] : [key];
    const path = paths.find((candidate) => valueAt(defaultTheme, candidate) !== undefined);
    if (!path) throw new Error(`Unknown theme key ${key}`);
    result = merged(result, treeOf(path, value));
  }
  return result as ChatTheme;
}
