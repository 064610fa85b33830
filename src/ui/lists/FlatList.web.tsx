import type { Ref } from 'react';
import { type FlatListProps, FlatList as Toolkit } from 'react-native';
import { ScrollView } from '@/ui/scroll/ScrollView';

export function FlatList<Item>(props: FlatListProps<Item> & { ref?: Ref<Toolkit<Item>> }) {
  return <Toolkit renderScrollComponent={(scroll) => <ScrollView {...scroll} />} {...props} />;
}

export type { FlatListProps } from 'react-native';
