import { type ChatTheme, defaultTheme } from './default-theme';
import { isTree, merged, type Tree, treeOf, valueAt } from './tree';

/**
 * Changes of the theme. A key counts from the view's own theme path, or else from the root, and may hold dots. A text in the
 * place of a slot is its style text, but only under a key that counts from the root.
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
