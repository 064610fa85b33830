import type { Ref } from 'react';
import { SectionList as BaseSectionList, type DefaultSectionT, type SectionListProps } from 'react-native';
import { ScrollView } from '@/ui/scroll/ScrollView';

export function SectionList<Item, Section = DefaultSectionT>(
  props: SectionListProps<Item, Section> & { ref?: Ref<BaseSectionList<Item, Section>> },
) {
  return <BaseSectionList renderScrollComponent={(scroll) => <ScrollView {...scroll} />} {...props} />;
}

export type { SectionListProps } from 'react-native';
