/** Says of a button whether it is on. Browsers read the one property and phones the other. */
export const toggleState = (isOn = false) => ({ 'aria-pressed': isOn, accessibilityState: { selected: isOn } });
