import { View, type ViewProps } from 'react-native';

/**
 * Has screen readers say the texts in it when they change, so it must stand there before they do. iOS needs `useLiveText`
 * as well.
 */
export const LiveArea = (props: ViewProps) => (
  // Phones drop a view that only lays out, and its `aria-live` with it.
  <View aria-live="polite" collapsable={false} {...props} />
);
