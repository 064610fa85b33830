import { LayoutAnimation } from 'react-native';
import { system } from './system';

/** The next change of layout moves smoothly instead of jumping. */
export function animateNextLayout(durationMs: number): void {
  if (system === 'other') return;
  LayoutAnimation.configureNext({ duration: durationMs, update: { type: LayoutAnimation.Types.easeInEaseOut } });
}
