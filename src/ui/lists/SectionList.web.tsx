import type { Ref } from 'react';
import { type DefaultSectionT, type SectionListProps, SectionList as Toolkit } from 'react-native';
import { ScrollView } from '@/ui/scroll/ScrollView';

export function SectionList<Item, Section = DefaultSectionT>(
  props: SectionListProps<Item, Section> & { ref?: Ref<Toolkit<Item, Section>> },
) {
  return <Toolkit renderScrollComponent={(scroll) => <ScrollView {...scroll} />} {...props} />;
}

export type { SectionListProps } from 'react-native';
