import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useAsk } from '@/foundation/flows/ask';
import { useAct } from '@/ui/form/use-act';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { SearchBox } from '@/ui/inputs/SearchBox';
import { StickyKeyboardScrollView } from '@/ui/keyboard/StickyKeyboardScrollView';
import { Page } from '@/ui/page/Page';
import type { PageData } from '@/ui/page/use-page-data';
import { TextHead } from '@/ui/text/texts';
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

  const offered = Object.values(sections).flat();
  function setUserStatus(userId: number) {
    const isThem = (person: Candidate) => person.userId === userId;
    const person = offered.find(isThem);
    setChosenUsers((before) => {
      if (before.some(isThem)) return before.filter((chosen) => !isThem(chosen));
      return person ? [...before, person] : before;
    });
  }

  const choice = { chosenUsers, setUserStatus };
  return (
    <>
      <ChosenUserList {...choice} />
      <SearchBox searchValue={search} setSearchValue={onSearch} />
      <Page data={data}>
        {() => (
          <StickyKeyboardScrollView keyboardShouldPersistTaps="handled">
            {Object.entries(sections).map(([title, users]) =>
              users.length > 0 ? <UserList {...choice} {...{ title, users, currentChatMembers }} key={title} /> : null,
            )}
            {offered.length === 0 ? (
              <TextHead color="gray4" size={4} style={styles.nobody} textAlign="center">
                Nobody to add.
              </TextHead>
            ) : null}
          </StickyKeyboardScrollView>
        )}
      </Page>
    </>
  );
}

const styles = StyleSheet.create({ nobody: { paddingVertical: 16 } });
