/*
 * Draws a search icon and a text input in one row. It keeps no text of its own: `searchValue` is
 * what the input shows, and a caller that doesn't store what `setSearchValue` reports will see the
 * typing undone.
 */
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { GutterWidth } from '@/foundation/grid';
import { Icon } from '@/ui/icons/Icon';
import { TextInput } from './TextInput';

interface SearchBoxProps {
  searchValue: string;
  /** Called at every keystroke; `useDebounced` gives the text to search for. */
  setSearchValue: (text: string) => void;
  /**
   * Also the input's name for a screen reader.
   */
  placeholder?: string;
}

/** The search row above a list. */
export function SearchBox({ searchValue, setSearchValue, placeholder = 'Search' }: SearchBoxProps) {
  // No `keyboardType` is given, so `takenText` leaves the digits of a search as they are typed.
  return (
    <View style={styles.row}>
      <Icon height={19} name="iconOutlineSearch" width={18} />
      <TextInput
        accessibilityLabel={placeholder}
        autoCorrect={false}
        onChangeText={setSearchValue}
        placeholder={placeholder}
        placeholderTextColor={ColorSet.gray5}
        returnKeyType="search"
        style={styles.input}
        value={searchValue}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    width: '100%',
    height: 48,
    paddingHorizontal: 2 * GutterWidth,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray8,
    backgroundColor: ColorSet.white,
  },
  input: { flex: 1, height: '100%', padding: 0, fontSize: 16, color: ColorSet.gray2 },
});
