/*
 * Searches groups while the user types and shows the hits as cards in a paged list. The field
 * follows each keystroke, while a debounced copy of the text is the key under which the list is
 * read. The phase of that list drives the spinner in the header and decides whether the space
 * below stays blank or holds the list.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { goBack } from '@/foundation/navigation/service';
import { pause } from '@/foundation/time/pause';
import { GroupService } from '@/groups/service';
import { CardItem } from '@/groups/shared/CardItem';
import { useGroupCards } from '@/groups/shared/use-group-cards';
import { HeaderInput } from '@/ui/inputs/HeaderInput';
import { useDebounced } from '@/ui/inputs/use-debounced';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { Divider } from '@/ui/layout/grid';
import { TopSpace } from '@/ui/layout/TopSpace';
import { PagedList } from '@/ui/lists/PagedList';
import { byId, type NextPage, usePagedList } from '@/ui/lists/use-paged-list';
import { Notice } from '@/ui/page/Notice';
import { NoResultsPicture } from '@/ui/pictures/empty-states';

const TYPING_ENDED_MS = 500;
/** The spinner under the list stays long enough to be seen. */
const NEXT_PAGE_MS = 1000;

async function findGroups(searchString: string, next?: NextPage) {
  // `next` is spread last so that its page replaces page 1. On the first reading it is undefined,
  // and spreading that adds nothing.
  const asked = GroupService.getGroups({ searchString, limit: 10, page: 1, ...next });
  // The request and the pause run side by side, so a further page takes as long as the slower of
  // them: an answer after 300 ms is shown after 1000, one after 1400 ms at 1400. The first page
  // has no `next` and waits for the request alone, and a failed request rejects without waiting
  // for the pause.
  const [found] = await Promise.all([asked, next && pause(NEXT_PAGE_MS)]);
  return found;
}

/** Finds groups by their name, wherever they are. */
export default function SearchScreen() {
  const [typed, setTyped] = useState('');
  const settled = useDebounced(typed, TYPING_ENDED_MS);
  // A cleared field becomes undefined, not an empty key, so it does not count as a search text.
  const list = usePagedList(settled || undefined, findGroups, byId);
  const cardOf = useGroupCards('always');

  return (
    <StickyKeyboardView>
      <TopSpace />
      <HeaderInput
        autoFocus
        close={goBack}
        loading={settled !== '' && list.phase === 'loading'}
        onChangeText={setTyped}
        placeholder="Search for groups, teams or clubs"
        value={typed}
      />
      <Divider color={ColorSet.gray7} />
      {/* Until the first response, only the spinner in the header is shown. */}
      {list.phase === 'loading' && list.items.length === 0 ? null : (
        <PagedList
          contentContainerStyle={styles.cards}
          empty={
            <Notice isAnswer text="No results found">
              <NoResultsPicture height={100} width={100} />
            </Notice>
          }
          keyboardDismissMode="on-drag"
          list={list}
          onEndReachedThreshold={1}
          renderItem={(group) => <CardItem {...cardOf(group)} />}
        />
      )}
    </StickyKeyboardView>
  );
}

const styles = StyleSheet.create({ cards: { paddingHorizontal: SectionMargin } });
