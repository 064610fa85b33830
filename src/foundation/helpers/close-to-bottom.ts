interface ScrollPosition {
  layoutMeasurement: { height: number };
  contentOffset: { y: number };
  contentSize: { height: number };
}

/** Whether a scroll view shows the last 20 px before its end: time to load the next page. */
export const isCloseToBottom = ({ layoutMeasurement, contentOffset, contentSize }: ScrollPosition): boolean =>
  layoutMeasurement.height + contentOffset.y >= contentSize.height - 20;
