/*
 * Draws a searchable, paged list of sports with a check box or a radio button in each row. It
 * holds no state of its own: the search text and the list come from `search`, the selection from
 * `chosen`, and a press only reports the sport through `onPress`. A caller can compute the next
 * selection with `toggled` and pass it back as `chosen`.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { SearchBox } from '@/ui/inputs/SearchBox';
import { PagedList } from '@/ui/lists/PagedList';
import CheckBox from '@/ui/marks/CheckBox';
import { RadioButton } from '@/ui/marks/RadioButton';
import { Notice } from '@/ui/page/Notice';
import { TextBody } from '@/ui/text/texts';
import type { SportInfo } from '../records';
import type { useSportSearch } from './use-sport-search';

interface SportListProps {
  search: ReturnType<typeof useSportSearch>;
  /**
   * Also handed to the list as `extraData`, because the marks in the rows depend on it and not on
   * the list's own data.
   */
  chosen: SportInfo[];
  /**
   * Called for a sport that is already chosen as well. Keeping to one choice when `multiple` is
   * false is up to the caller.
   */
  onPress: (sport: SportInfo) => void;
  /** Whether several sports can be chosen. */
  multiple: boolean;
}

/** Adds the sport to the selection, or removes it if it is already there. */
export const toggled = (sports: SportInfo[], sport: SportInfo) => {
  const others = sports.filter(({ id }) => id !== sport.id);
  // A shorter list means that the sport was in it. With ids 1 and 2, toggling 2 leaves 1, while
  // toggling 3 removes nothing and gives 1, 2, 3. Both ways return a new array and leave `sports`
  // untouched.
  return others.length < sports.length ? others : [...sports, sport];
};

/** The sports to choose from, under a search box. */
export function SportList({
  search: { list, searchValue, setSearchValue },
  chosen,
  onPress,
  multiple,
}: SportListProps) {
  return (
    <View style={{ flex: 1 }}>
      <SearchBox searchValue={searchValue} setSearchValue={setSearchValue} />
      <PagedList
        contentContainerStyle={styles.content}
        empty={<Notice isAnswer text="No result found" />}
        extraData={chosen}
        list={list}
        renderItem={(sport) => {
          // Compared by id, so a sport stays marked when the list holds another object for it than
          // `chosen` does.
          const isChosen = chosen.some(({ id }) => id === sport.id);
          return (
            <Pressable
              accessibilityLabel={sport.name}
              accessibilityRole={multiple ? 'checkbox' : 'radio'}
              aria-checked={isChosen}
              onPress={() => onPress(sport)}
              style={({ pressed }) => [styles.row, pressed && { opacity: 0.8 }]}
            >
              <View aria-hidden>
                {multiple ? <CheckBox margin={false} value={isChosen} /> : <RadioButton checked={isChosen} />}
              </View>
              <TextBody style={styles.name}>{sport.name}</TextBody>
            </Pressable>
          );
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  // The last rows can be scrolled clear of a bar at the foot of the screen.
  content: { paddingHorizontal: SectionMargin, paddingTop: 8, paddingBottom: 125 },
  row: { flexDirection: 'row', alignItems: 'center', width: '100%', minHeight: 48 },
  name: { marginLeft: 8, flexShrink: 1 },
});
