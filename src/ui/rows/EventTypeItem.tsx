/*
 * Hands its props to `SettingsIconLinkItem` with a fixed vertical padding, and keeps margins,
 * container style and hint out of its own props type.
 */
import { SettingsIconLinkItem, type SettingsIconLinkItemProps } from './SettingsIconLinkItem';

type EventTypeItemProps = Omit<
  SettingsIconLinkItemProps,
  'isParentMax' | 'rowMarginTop' | 'rowMarginBottom' | 'containerStyle' | 'accessibilityHint'
>;

/** @unused A kind of event to choose. */
export function EventTypeItem(props: EventTypeItemProps) {
  return <SettingsIconLinkItem {...props} containerStyle={{ paddingTop: 19, paddingBottom: 10 }} />;
}
