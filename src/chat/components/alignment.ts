import type { ViewStyle } from 'react-native';

/** The user's own messages are on the right, all others on the left. */
export type Alignment = 'left' | 'right';

/** The position of a message or file in a group of consecutive ones. */
export type GroupStyle = 'single' | 'top' | 'middle' | 'bottom';

const RADII = { borderRadiusL: 16, borderRadiusS: 2 };

export function groupStyleOf(isFirst: boolean, isLast: boolean): GroupStyle {
  if (isFirst) return isLast ? 'single' : 'top';
  return isLast ? 'bottom' : 'middle';
}

export const startsGroup = (groupStyle: GroupStyle) => groupStyle === 'single' || groupStyle === 'top';
export const endsGroup = (groupStyle: GroupStyle) => groupStyle === 'single' || groupStyle === 'bottom';

/** The corner radii of a bubble, which points at its author's side. Within a group, adjoining corners are square. */
export function bubbleCorners(
  alignment?: Alignment,
  groupStyle: GroupStyle = 'single',
  { borderRadiusL: round, borderRadiusS: pointed } = RADII,
): ViewStyle {
  const top = startsGroup(groupStyle) ? round : 0;
  const bottom = (otherSide: Alignment) => {
    if (!endsGroup(groupStyle)) return 0;
    return alignment === otherSide ? round : pointed;
  };
  return {
    borderTopLeftRadius: top,
    borderTopRightRadius: top,
    borderBottomLeftRadius: bottom('right'),
    borderBottomRightRadius: bottom('left'),
  };
}
