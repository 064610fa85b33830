import type { Ref } from 'react';
import { FlatList as BaseFlatList, type FlatListProps } from 'react-native';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { useRows } from './Row';

export function FlatList<Item>(props: FlatListProps<Item> & { ref?: Ref<BaseFlatList<Item>> }) {
  const renderItem = useRows(props.renderItem);
  return (
    <BaseFlatList renderScrollComponent={(scroll) => <ScrollView {...scroll} />} {...props} renderItem={renderItem} />
  );
}

export type { FlatListProps } from 'react-native';
