import type { ReactElement } from 'react';
import { type ListViews, useListFrame } from './list-frame';
import { SectionList, type SectionListProps } from './SectionList';
import { sectionsOf, type TitledSection } from './sections';
import type { ListOnShow } from './use-paged-list';

type ManagedProps = 'sections' | 'keyExtractor' | 'renderItem' | keyof ReturnType<typeof useListFrame>;

export interface PagedSectionListProps<Item>
  extends ListViews,
    Omit<SectionListProps<Item, TitledSection<Item>>, ManagedProps> {
  list: ListOnShow<Item>;
  /** The title of the section that a row stands in. Sections and their rows keep the order of the list. */
  titleOf: (item: Item) => string;
  renderTitle: (title: string) => ReactElement;
  renderItem: (item: Item, index: number) => ReactElement | null;
}

/** A `PagedList` whose rows stand under titles. */
export function PagedSectionList<Item>(props: PagedSectionListProps<Item>) {
  const { list, titleOf, renderTitle, renderItem, empty, loading, header, ...rest } = props;
  const frame = useListFrame(list, { empty, loading, header });
  return (
    <SectionList
      keyboardShouldPersistTaps="handled"
      {...rest}
      {...frame}
      keyExtractor={(item) => String(list.keyOf(item))}
      renderItem={({ item, index }) => renderItem(item, index)}
      renderSectionHeader={({ section }) => renderTitle(section.title)}
      sections={sectionsOf(list.items, titleOf)}
    />
  );
}
