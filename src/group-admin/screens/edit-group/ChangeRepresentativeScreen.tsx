/*
 * Lets the user pick another representative from a group's admins, with a search by name. A press
 * only marks an admin; the header button hands the marked one to the route's setRepresentative and
 * returns. The group itself is not updated here, so the calling screen decides what to do with the
 * choice.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { handBack } from '@/foundation/navigation/hand-back';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { getPhoto } from '@/foundation/photos/photo';
import { matchesSearch } from '@/foundation/text/search';
import { GroupService } from '@/groups/service';
import type { MemberInfo } from '@/members/records';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { SearchBox } from '@/ui/inputs/SearchBox';
import { StickyKeyboardScrollView } from '@/ui/keyboard/StickyKeyboardScrollView';
import { Notice } from '@/ui/page/Notice';
import { Page } from '@/ui/page/Page';
import { usePageData } from '@/ui/page/use-page-data';
import { UserItem } from '@/ui/rows/UserItem';

/** Visitors must be able to message the representative, so admins without an account are left out. */
const loadAdmins = async (groupId: number) =>
  (await GroupService.getAdminsForGroup(groupId)).items.filter(({ userId }) => userId);

export default function ChangeRepresentativeScreen({ navigation, route }: ScreenProps<'ChangeRepresentative'>) {
  const { groupId, representative, setRepresentative } = route.params;
  const admins = usePageData(groupId, loadAdmins);
  const [search, setSearch] = useState('');
  // Holds only an admin pressed on this screen, not the present representative, so the header
  // button stays disabled until the user has picked someone.
  const [chosen, setChosen] = useState<MemberInfo>();
  // A pressed admin takes the mark over from the representative in the route. With neither, the id
  // is undefined and no row is marked, since loadAdmins keeps only admins with a user id.
  const markedId = (chosen ?? representative)?.userId;

  // The callback is optional in the route; without it the screen still hands back, but reports
  // nothing.
  const save = () => chosen && handBack(navigation, () => setRepresentative?.(chosen));
  useHeaderButton(navigation, save, { disabled: !chosen });

  return (
    <>
      <SearchBox searchValue={search} setSearchValue={setSearch} />
      <StickyKeyboardScrollView contentContainerStyle={styles.rows} keyboardShouldPersistTaps="handled">
        <Page data={admins}>
          {(all) => {
            // The search narrows the loaded admins without a new request. It does not touch the
            // choice: an admin who was pressed and then filtered out of view is still the one that
            // gets saved.
            const found = all.filter(({ fullName }) => matchesSearch(fullName, search));
            if (found.length === 0) return <Notice isAnswer text="No admins found" />;
            return found.map((admin) => (
              <UserItem
                chosen={admin.userId === markedId}
                key={admin.id}
                member={{ fullName: admin.fullName, photo: getPhoto(admin.photo) }}
                onPress={() => setChosen(admin)}
              />
            ));
          }}
        </Page>
      </StickyKeyboardScrollView>
    </>
  );
}

const styles = StyleSheet.create({ rows: { paddingHorizontal: SectionMargin } });
