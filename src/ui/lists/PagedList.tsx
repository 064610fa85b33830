import type { ReactElement } from 'react';
import { FlatList, type FlatListProps } from './FlatList';
import { type ListViews, useListFrame } from './list-frame';
import type { ListOnShow } from './use-paged-list';

type ManagedProps = 'data' | 'keyExtractor' | 'renderItem' | keyof ReturnType<typeof useListFrame>;

export interface PagedListProps<Item> extends ListViews, Omit<FlatListProps<Item>, ManagedProps> {
  list: ListOnShow<Item>;
  renderItem: (item: Item, index: number) => ReactElement | null;
}

/** The list of a screen. It loads the next page near its end, and says so when it is loading, empty or has failed. */
export function PagedList<Item>({ list, renderItem, empty, loading, header, ...rest }: PagedListProps<Item>) {
  const frame = useListFrame(list, { empty, loading, header });
  return (
    <FlatList
      keyboardShouldPersistTaps="handled"
      {...rest}
      {...frame}
      data={list.items}
      keyExtractor={(item) => String(list.keyOf(item))}
      renderItem={({ item, index }) => renderItem(item, index)}
    />
  );
}
