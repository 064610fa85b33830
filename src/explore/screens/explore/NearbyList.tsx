/*
 * Gives the paged list the margins, the empty text and the paging threshold that events and groups
 * share. Without items the row style is false, which React Native ignores, so the empty text gets
 * no side margin from here.
 */
import { StyleSheet } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { ListEmpty } from '@/ui/lists/ListEmpty';
import { PagedList, type PagedListProps } from '@/ui/lists/PagedList';

/** What the lists of events and of groups have in common. */
export function NearbyList<Item>(props: Pick<PagedListProps<Item>, 'list' | 'renderItem'>) {
  return (
    <PagedList
      {...props}
      contentContainerStyle={props.list.items.length > 0 && styles.rows}
      empty={<ListEmpty hideButton text="No results found in this area." />}
      onEndReachedThreshold={1}
    />
  );
}

const styles = StyleSheet.create({ rows: { paddingHorizontal: SectionMargin } });
