import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { HeaderTouch } from '@/ui/header/HeaderTouch';
import { Icon } from '@/ui/icons/Icon';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextBody } from '@/ui/text/texts';
import { ListHeading } from '../../components/ListHeading';
import { MyGroupListItem, rowOf } from '../../components/MyGroupListItem';
import type { GroupInfo } from '../../records';
import type { Arrangement } from './arrangement';

interface Props extends Pick<Arrangement, 'pinnedGroup' | 'listedGroups' | 'hiddenGroups'> {
  onGroupPress: (group: GroupInfo) => void;
  onSortPress: () => void;
}

export function EditMyGroupListPresenter({
  pinnedGroup,
  listedGroups,
  hiddenGroups,
  onGroupPress,
  onSortPress,
}: Props) {
  const rowsOf = (groups: GroupInfo[]) =>
    groups.map((group) => (
      <MyGroupListItem
        {...rowOf(group)}
        hideBottomBorder={group === groups.at(-1)}
        key={group.id}
        onPress={() => onGroupPress(group)}
        showActionButton
      />
    ));

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <ListHeading title="Pinned - Home" />
      {pinnedGroup ? (
        rowsOf([pinnedGroup])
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
          {rowsOf(listedGroups)}
        </>
      ) : null}
      {listedGroups.length > 0 && hiddenGroups.length > 0 ? <SettingsSeperator /> : null}
      {hiddenGroups.length > 0 ? <ListHeading title="Hidden" /> : null}
      {rowsOf(hiddenGroups)}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: 24 },
  nonePinned: { justifyContent: 'center', minHeight: 72, paddingHorizontal: SectionMargin },
});
