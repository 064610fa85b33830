import { useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { SearchBox } from '@/ui/inputs/SearchBox';
import { StickyKeyboardScrollView } from '@/ui/keyboard/StickyKeyboardScrollView';
import { Notice } from '@/ui/page/Notice';
import { Page } from '@/ui/page/Page';
import { isSigningUp } from '../../selectors';
import { useFinishSignup } from '../../use-finish-signup';
import { GroupItem } from './GroupItem';
import { useGroupSearch } from './use-group-search';

/** Where a new user searches for their team by name. */
export default function SearchGroupsContainer({ navigation }: ScreenProps<'SearchGroups'>) {
  const [typed, setTyped] = useState('');
  const { results, isCleared } = useGroupSearch(typed);
  const endsSignup = useAppSelector(isSigningUp);
  const finishSignup = useFinishSignup();
  useHeaderButton(navigation, endsSignup ? finishSignup : () => navigate('Main'));

  const nothingFound = isCleared ? null : <Notice text="No result found." />;
  return (
    <>
      <SearchBox placeholder="Search your group or team" searchValue={typed} setSearchValue={setTyped} />
      <StickyKeyboardScrollView contentContainerStyle={styles.results} keyboardShouldPersistTaps="handled">
        {results ? (
          <Page data={results} loading={<ActivityIndicator accessibilityLabel="Loading" color={ColorSet.gray5} />}>
            {(groups) =>
              groups.length > 0 ? groups.map((group) => <GroupItem group={group} key={group.id} />) : nothingFound
            }
          </Page>
        ) : null}
      </StickyKeyboardScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  results: { gap: 16, padding: SectionMargin },
});
