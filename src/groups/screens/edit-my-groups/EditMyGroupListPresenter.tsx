/*
 * Draws the edit screen as a pinned, a listed and a hidden section. It keeps no state: presses go
 * out through the two callbacks, and the container answers with new lists. A listed or hidden
 * section without groups loses its heading too, while the pinned one shows a hint instead.
 */
import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { HeaderTouch } from '@/ui/header/HeaderTouch';
import { Icon } from '@/ui/icons/Icon';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextBody } from '@/ui/text/texts';
import { ListHeading } from '../../components/ListHeading';
import { MyGroupRows } from '../../components/MyGroupListItem';
import type { GroupInfo } from '../../records';
import type { Arrangement } from './arrangement';

/**
 * The container spreads its whole arrangement into the props, but drawing needs only these three
 * fields.
 */
interface Props extends Pick<Arrangement, 'pinnedGroup' | 'listedGroups' | 'hiddenGroups'> {
  /**
   * Gets the group as drawn, with its edited priority, from which the container picks the menu's
   * actions.
   */
  onGroupPress: (group: GroupInfo) => void;
  /**
   * Can be called only while a group is listed, because the button sits in that heading.
   */
  onSortPress: () => void;
}

export function EditMyGroupListPresenter({
  pinnedGroup,
  listedGroups,
  hiddenGroups,
  onGroupPress,
  onSortPress,
}: Props) {
  // One separator always follows the pinned section, so the second is drawn only between two
  // sections that both have rows.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <ListHeading title="Pinned - Home" />
      {pinnedGroup ? (
        <MyGroupRows groups={[pinnedGroup]} onGroupPress={onGroupPress} showActionButton />
      ) : (
        <View style={styles.nonePinned}>
          <TextBody>You don't have a pinned group.</TextBody>
          <TextBody color="gray4" size={1}>
            You can pin one group as your favorite
          </TextBody>
        </View>
      )}
      <SettingsSeperator />
      {listedGroups.length > 0 ? (
        <>
          <ListHeading title="Listed">
            <HeaderTouch accessibilityHint="sort order button" accessibilityLabel="Sort" onPress={onSortPress}>
              <Icon name="sort" size={22} />
            </HeaderTouch>
          </ListHeading>
          <MyGroupRows groups={listedGroups} onGroupPress={onGroupPress} showActionButton />
        </>
      ) : null}
      {listedGroups.length > 0 && hiddenGroups.length > 0 ? <SettingsSeperator /> : null}
      {hiddenGroups.length > 0 ? <ListHeading title="Hidden" /> : null}
      <MyGroupRows groups={hiddenGroups} onGroupPress={onGroupPress} showActionButton />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: 24 },
  nonePinned: { justifyContent: 'center', minHeight: 72, paddingHorizontal: SectionMargin },
});
