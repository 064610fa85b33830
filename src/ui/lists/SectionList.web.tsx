import type { Ref } from 'react';
import { SectionList as BaseSectionList, type DefaultSectionT, type SectionListProps } from 'react-native';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { useRows } from './Row';

export function SectionList<Item, Section = DefaultSectionT>(
  props: SectionListProps<Item, Section> & { ref?: Ref<BaseSectionList<Item, Section>> },
) {
  const renderItem = useRows(props.renderItem);
  return (
    <BaseSectionList
      renderScrollComponent={(scroll) => <ScrollView {...scroll} />}
      {...props}
      renderItem={renderItem}
    />
  );
}

export type { SectionListProps } from 'react-native';
