import { useCallback, useState } from 'react';
import { useAsk } from '@/foundation/flows/ask';
import { useAct } from '@/ui/form/use-act';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { SearchBox } from '@/ui/inputs/SearchBox';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { Page } from '@/ui/page/Page';
import { useLatest } from '@/ui/page/use-latest';
import type { PageData } from '@/ui/page/use-page-data';
import { type Candidate, requestFor } from './choice';
import { ChosenUserList, UserList } from './user-lists';

interface PeoplePickerProps {
  navigation: Parameters<typeof useHeaderButton>[0];
  /** The channel that gets more members; without it a new one is made. */
  channelId?: string;
  currentChatMembers: number[];
  search: string;
  onSearch: (text: string) => void;
  /** The loading state of the people. */
  data: Pick<PageData<unknown>, 'phase' | 'value' | 'reload'>;
  /** The people on offer, under their headings. */
  sections: Record<string, Candidate[]>;
}

/** A page on which people are searched and chosen; its header button brings them into a chat. */
export function PeoplePicker(props: PeoplePickerProps) {
  const { navigation, channelId, currentChatMembers, search, onSearch, data, sections } = props;
  const act = useAct();
  const ask = useAsk();
  const [chosenUsers, setChosenUsers] = useState<Candidate[]>([]);
  useHeaderButton(navigation, () => act(() => ask(requestFor(chosenUsers, channelId, currentChatMembers))), {
    disabled: chosenUsers.length === 0,
  });

  const offered = useLatest(sections);
  const setUserStatus = useCallback(
    (userId: number) => {
      const isThem = (person: Candidate) => person.userId === userId;
      const person = Object.values(offered.current).flat().find(isThem);
      setChosenUsers((before) => {
        if (before.some(isThem)) return before.filter((chosen) => !isThem(chosen));
        return person ? [...before, person] : before;
      });
    },
    [offered],
  );

  const choice = { chosenUsers, setUserStatus };
  return (
    <>
      <ChosenUserList {...choice} />
      <SearchBox searchValue={search} setSearchValue={onSearch} />
      <StickyKeyboardView>
        <Page data={data}>{() => <UserList {...choice} {...{ sections, currentChatMembers }} />}</Page>
      </StickyKeyboardView>
    </>
  );
}
