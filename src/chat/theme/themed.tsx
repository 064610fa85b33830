import { type ComponentType, createContext, type ReactNode, useContext, useMemo } from 'react';
import { type ChatTheme, defaultTheme } from './default-theme';
import { type ThemeOverrides, withOverrides } from './overrides';

const ThemeContext = createContext(defaultTheme);

/** The theme of the nearest provider, or the default one. */
export const useChatTheme = (): ChatTheme => useContext(ThemeContext);

interface ThemeProviderProps {
  style?: ThemeOverrides;
  /** Where the keys of `style` are looked for first. */
  themePath?: string;
  children?: ReactNode;
}

/** Provides the surrounding theme with overrides applied. */
export function ThemeProvider({ style, themePath, children }: ThemeProviderProps) {
  const around = useChatTheme();
  const theme = useMemo(() => (style ? withOverrides(around, style, themePath) : around), [around, style, themePath]);
  return <ThemeContext value={theme}>{children}</ThemeContext>;
}

/** A view that may name its place in the theme: `Avatar.themePath = 'avatar'`. */
export type ChatView<Props> = ComponentType<Props> & { themePath?: string; extraThemePaths?: string[] };

export const nameOf = ({ displayName, name }: { displayName?: string; name?: string }) =>
  displayName || name || 'Component';

/** Adds a `style` prop that overrides the theme for the component and its children. */
export function themed<Props extends object>(View: ChatView<Props>): ChatView<Props & { style?: ThemeOverrides }> {
  const { themePath, extraThemePaths } = View;
  if (!themePath) throw new Error('Only use themed on components that have a static themePath');

  function Themed({ style, ...props }: Props & { style?: ThemeOverrides }) {
    const view = <View {...(props as Props)} />;
    return style ? <ThemeProvider {...{ style, themePath }}>{view}</ThemeProvider> : view;
  }
  return Object.assign(Themed, { themePath, extraThemePaths, displayName: `Themed${nameOf(View)}` });
}
