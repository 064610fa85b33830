/*
 * Draws a searchable, paged list of a group's people and leaves the look of each row, and what a
 * tap does, to the caller's `renderRow`. The search text goes through a pause to `useGroupPeople`,
 * which returns the sections to draw and a `list` that drives paging, loading and the empty text.
 */
import { type ReactElement, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MemberInfo } from '@/members/records';
import { SearchBox } from '@/ui/inputs/SearchBox';
import { useDebounced } from '@/ui/inputs/use-debounced';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { useListFrame } from '@/ui/lists/list-frame';
import { SectionList } from '@/ui/lists/SectionList';
import { CustomSpinner } from '@/ui/loading/CustomSpinner';
import { TextBody } from '@/ui/text/texts';
import { SectionTitle } from '../../shared/SectionTitle';
import { type PeopleOnOffer, useGroupPeople } from './use-group-people';

interface GroupPeopleProps extends PeopleOnOffer {
  groupId: number;
  renderRow: (member: MemberInfo) => ReactElement;
}

const TYPING_PAUSE_MS = 500;
const NOBODY = 'No Members listed.';

/** The people of an event's group under a search box, for an admin to pick from. */
export function GroupPeople({ groupId, renderRow, ...onOffer }: GroupPeopleProps) {
  const [search, setSearch] = useState('');
  // The box follows each keystroke, but the search waits for the pause: three letters typed 100 ms
  // apart lead to one search, not three. `onOffer` carries the caller's optional filters.
  const { list, sections } = useGroupPeople(groupId, useDebounced(search, TYPING_PAUSE_MS), onOffer);
  const loading = (
    <View style={styles.spinner}>
      <CustomSpinner />
    </View>
  );
  const frame = useListFrame(list, { empty: NOBODY, loading });
  return (
    <StickyKeyboardView>
      <SearchBox searchValue={search} setSearchValue={setSearch} />
      <SectionList
        {...frame}
        keyboardShouldPersistTaps="handled"
        keyExtractor={({ id }) => String(id)}
        onEndReachedThreshold={1}
        renderItem={({ item }) => renderRow(item)}
        renderSectionFooter={({ section }) =>
          section.isWhole && section.data.length === 0 ? <SectionListNoItem /> : null
        }
        renderSectionHeader={({ section }) => <SectionTitle title={section.title} />}
        sections={sections}
      />
    </StickyKeyboardView>
  );
}

/**
 * Stands under the title of a section that is fully read and has nobody to offer, for instance
 * when `listsMember` drops every member while admins are still listed. A section with pages left
 * to read gets no such line, since people may yet follow.
 */
function SectionListNoItem() {
  return (
    <View style={styles.noItem}>
      <TextBody color="gray4">{NOBODY}</TextBody>
    </View>
  );
}

const styles = StyleSheet.create({
  spinner: { paddingTop: 100 },
  noItem: { height: 72, justifyContent: 'center', alignItems: 'center' },
});
