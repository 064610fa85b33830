import type { ReactElement } from 'react';
import { type ListViews, useListFrame } from './list-frame';
import { SectionList, type SectionListProps } from './SectionList';
import type { ListOnShow } from './use-paged-list';

interface TitledSection<Item> {
  title: string;
  data: Item[];
}

type OfTheFrame = 'sections' | 'keyExtractor' | 'renderItem' | keyof ReturnType<typeof useListFrame>;

export interface PagedSectionListProps<Item>
  extends ListViews,
    Omit<SectionListProps<Item, TitledSection<Item>>, OfTheFrame> {
  list: ListOnShow<Item>;
  /** The title of the section that a row stands in. Rows with the same title follow each other. */
  titleOf: (item: Item) => string;
  renderTitle: (title: string) => ReactElement;
  renderItem: (item: Item, index: number) => ReactElement | null;
}

function sectionsOf<Item>(items: Item[], titleOf: (item: Item) => string): TitledSection<Item>[] {
  const sections: TitledSection<Item>[] = [];
  for (const item of items) {
    const title = titleOf(item);
    const last = sections.at(-1);
    if (last?.title === title) last.data.push(item);
    else sections.push({ title, data: [item] });
  }
  return sections;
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
