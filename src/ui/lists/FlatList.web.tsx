import type { Ref } from 'react';
import { FlatList as BaseFlatList, type FlatListProps } from 'react-native';
import { ScrollView } from '@/ui/scroll/ScrollView';

export function FlatList<Item>(props: FlatListProps<Item> & { ref?: Ref<BaseFlatList<Item>> }) {
  return <BaseFlatList renderScrollComponent={(scroll) => <ScrollView {...scroll} />} {...props} />;
}

export type { FlatListProps } from 'react-native';
