interface Leaving {
  isFocused: () => boolean;
  goBack: () => void;
}

/** Gives a choice to the screen below and returns to it. A second press, while the screen slides away, would close that one too. */
export function handBack(navigation: Leaving, give: () => void): void {
  if (!navigation.isFocused()) return;
  give();
  navigation.goBack();
}
