export const hasNotch = false;
export const hasHomeIndicator = false;
export const useBottomInset = (): number => 0;
