/*
 * Feeds the text of a search field to useGroupSearch and lists the groups that come back. Before a
 * first search there is no list at all, only the field. The header button depends on the sign-up:
 * it finishes the sign-up while one is under way, and otherwise goes to the main screen.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { useOwnRequests } from '@/groups/shared/use-own-requests';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { SearchBox } from '@/ui/inputs/SearchBox';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { PagedList } from '@/ui/lists/PagedList';
import { Notice } from '@/ui/page/Notice';
import { isSigningUp } from '../../selectors';
import { useFinishSignup } from '../../use-finish-signup';
import { GroupItem } from './GroupItem';
import { useGroupSearch } from './use-group-search';

/** Where a new user searches for their team by name. */
export default function SearchGroupsContainer({ navigation }: ScreenProps<'SearchGroups'>) {
  const [typed, setTyped] = useState('');
  useOwnRequests();
  // `results` stays undefined until some typed text has settled. `isCleared` is true while the
  // settled text is empty; the last results then remain, and if they were empty the "No result
  // found." notice is withheld, as it would answer a question no longer in the field.
  const { results, isCleared } = useGroupSearch(typed);
  const endsSignup = useAppSelector(isSigningUp);
  const finishSignup = useFinishSignup();
  useHeaderButton(navigation, endsSignup ? finishSignup : () => navigate('Main'));

  return (
    <StickyKeyboardView>
      <SearchBox placeholder="Search your group or team" searchValue={typed} setSearchValue={setTyped} />
      {results ? (
        <PagedList
          contentContainerStyle={styles.results}
          empty={isCleared ? '' : <Notice isAnswer text="No result found." />}
          list={results}
          loading={<ActivityIndicator accessibilityLabel="Loading" color={ColorSet.gray5} />}
          onEndReachedThreshold={1}
          renderItem={(group) => <GroupItem group={group} />}
        />
      ) : null}
    </StickyKeyboardView>
  );
}

const styles = StyleSheet.create({
  results: { padding: SectionMargin },
});
