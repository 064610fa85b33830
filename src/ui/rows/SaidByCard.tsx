import { View, type ViewProps } from 'react-native';

/** Holds those texts of a `PressableCard` that its name says too. On phones each of them would be read once more. */
export const SaidByCard = (props: ViewProps) => (
  <View accessibilityElementsHidden importantForAccessibility="no-hide-descendants" {...props} />
);
