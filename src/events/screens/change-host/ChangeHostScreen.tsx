/*
 * Offers a group's admins as a searchable list with one choice and hands the chosen one back
 * through the route's `setHost`. The candidates are read once for the group and the search then
 * filters them in the app. A tap only sets `chosen`; the header button runs `save`, which either
 * refuses a member listed in `noPicks` or goes back with the choice.
 */
import { useState } from 'react';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { SectionMargin } from '@/foundation/grid';
import { handBack } from '@/foundation/navigation/hand-back';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { getPhoto } from '@/foundation/photos/photo';
import { useAppDispatch } from '@/foundation/store/hooks';
import { COACH_LISTED_TWICE } from '@/foundation/text/messages';
import { matchesSearch } from '@/foundation/text/search';
import { GroupService } from '@/groups/service';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { SearchBox } from '@/ui/inputs/SearchBox';
import { StickyKeyboardScrollView } from '@/ui/keyboard/StickyKeyboardScrollView';
import { Notice } from '@/ui/page/Notice';
import { Page } from '@/ui/page/Page';
import { usePageData } from '@/ui/page/use-page-data';
import { UserItem } from '@/ui/rows/UserItem';
import type { HostChoice } from '../../records';

/** Only an admin with an account can be a host. */
async function readCandidates(groupId: number) {
  const { items } = await GroupService.getAdminsForGroup(groupId);
  return items.flatMap(({ id: memberId, userId, memberUser, fullName, photo }) => {
    // The empty array makes `flatMap` drop this admin, so filtering and mapping take one pass.
    if (!userId) return [];
    // `id` is the account and `memberId` the membership in this group; the two must not be mixed
    // up, as the tick and `noPicks` compare `memberId`. Missing names become empty strings because
    // `setHost` requires each field.
    const choice = {
      id: userId,
      memberId,
      firstName: memberUser?.firstName ?? '',
      lastName: memberUser?.lastName ?? '',
    };
    return [{ choice, fullName, photo: getPhoto(photo) }];
  });
}

/** Picks one of a group's admins: the host of an event, or the coach of a training. */
export default function ChangeHostScreen({ navigation, route }: ScreenProps<'ChangeHost'>) {
  const { groupId, host, setHost, noPicks = [] } = route.params;
  const dispatch = useAppDispatch();
  const candidates = usePageData(groupId, readCandidates);
  const [search, setSearch] = useState('');
  // Unset until the first tap. Until then the row of the current `host` is ticked, while the
  // header button stays disabled.
  const [chosen, setChosen] = useState<Required<HostChoice>>();

  const save = () => {
    if (!chosen) return;
    // Excluded members remain in the list and are refused only here, with a message; the screen
    // stays open for another choice.
    if (noPicks.includes(chosen.memberId)) dispatch(openGlobalConfirmModal({ text: COACH_LISTED_TWICE }));
    else handBack(navigation, () => setHost?.(chosen));
  };
  useHeaderButton(navigation, save, { disabled: !chosen });

  return (
    <>
      <SearchBox searchValue={search} setSearchValue={setSearch} />
      <Page data={candidates}>
        {(all) => {
          const found = all.filter(({ fullName }) => matchesSearch(fullName, search));
          // Also reached with an empty search, when none of the group's admins has an account.
          if (found.length === 0) return <Notice isAnswer text="No admins found" />;
          return (
            <StickyKeyboardScrollView
              contentContainerStyle={{ paddingHorizontal: SectionMargin, paddingBottom: 40 }}
              keyboardShouldPersistTaps="handled"
            >
              {found.map(({ choice, ...member }) => (
                <UserItem
                  chosen={choice.memberId === (chosen ?? host)?.memberId}
                  key={choice.memberId}
                  member={member}
                  onPress={() => setChosen(choice)}
                />
              ))}
            </StickyKeyboardScrollView>
          );
        }}
      </Page>
    </>
  );
}
