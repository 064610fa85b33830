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
  /** How near, in multiples of the list's height. */
  onEndReachedThreshold?: number;
  /** Called on every scroll event with whether the list is scrolled away from the newest row. */
  onScroll?: (isAway: boolean) => void;
  /** Called with the topmost visible row. */
  onTopItem?: (item: Item) => void;
  contentContainerStyle?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  ref?: Ref<InvertedListHandle>;
}

/** Within this distance of the newest row, in px, the list scrolls to new rows automatically. */
export const FOLLOWS_WITHIN = 10;
export const END_THRESHOLD = 2;
