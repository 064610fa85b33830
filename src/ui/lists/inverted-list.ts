import type { ReactElement, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface InvertedListHandle {
  scrollToNewest: () => void;
}

export interface InvertedListProps<Item> {
  /** The newest first. */
  data: Item[];
  keyExtractor: (item: Item) => string;
  renderItem: (item: Item) => ReactElement | null;
  /** Above the oldest row. */
  header?: ReactElement | null;
  /** The oldest row is near: time to load more. */
  onEndReached?: () => void;
  /** How near, in heights of the list. */
  onEndReachedThreshold?: number;
  /** Tells, with every step of scrolling, whether the newest row has been left. */
  onScroll?: (isAway: boolean) => void;
  /** Tells the row at the upper edge. */
  onTopItem?: (item: Item) => void;
  contentContainerStyle?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  ref?: Ref<InvertedListHandle>;
}

/** So near to the newest row, in px, the list follows new ones. */
export const FOLLOWS_WITHIN = 10;
export const END_THRESHOLD = 2;
