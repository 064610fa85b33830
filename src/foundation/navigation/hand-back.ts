interface Navigation {
  isFocused: () => boolean;
  goBack: () => void;
}

/** Gives a choice to the screen below and returns to it. A second press, while the screen slides away, would close that one too. */
export function handBack(navigation: Navigation, deliver: () => void): void {
  if (!navigation.isFocused()) return;
  deliver();
  navigation.goBack();
}
