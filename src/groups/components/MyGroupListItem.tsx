/*
 * Draws the user's groups as pressable rows. `MyGroupRows` maps a list of groups onto
 * `MyGroupListItem` and hands each row the same accessory flags; the row sets the square photo,
 * the names and the optional icons side by side. Nothing here holds state: a press goes back to
 * the caller with the group whose row it was.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { GutterWidth, SectionMargin } from '@/foundation/grid';
import { getPhoto } from '@/foundation/photos/photo';
import { Icon } from '@/ui/icons/Icon';
import { RightArrow } from '@/ui/icons/named-icons';
import { TextBody, TextCaption } from '@/ui/text/texts';
import type { GroupInfo } from '../records';
import { GroupSquare } from './GroupSquare';

interface MyGroupListItemProps {
  /** The image URL. */
  photo?: string;
  name: string;
  clubName?: string;
  /** A club's primary group doesn't name its club. */
  isPrimary?: boolean;
  showNewUpdates?: boolean;
  showArrow?: boolean;
  /** Three dots, for a row that opens a menu. */
  showActionButton?: boolean;
  /**
   * `MyGroupRows` sets this on the last row, which it finds by identity with `groups.at(-1)`, so a
   * section doesn't end in a divider.
   */
  hideBottomBorder?: boolean;
  onPress: () => void;
}

/** The row of one of the user's groups or communities. */
export function MyGroupListItem(props: MyGroupListItemProps) {
  const { photo, name, clubName, isPrimary, showNewUpdates, showArrow, showActionButton, hideBottomBorder } = props;
  // Settled once, so that the caption and the spoken label agree. A group "Rovers" of the club
  // "Town" is read as "Rovers, Town", but as "Rovers" if it is primary. An empty club name counts
  // as none.
  const club = isPrimary ? undefined : clubName;
  return (
    <Pressable
      accessibilityHint={name}
      accessibilityLabel={club ? `${name}, ${club}` : name}
      accessibilityRole="button"
      onPress={props.onPress}
      style={({ pressed }) => pressed && styles.held}
    >
      <View style={[styles.row, !hideBottomBorder && styles.divided]}>
        <View>
          <GroupSquare photo={photo} />
          {showNewUpdates ? <Icon name="newSmallIcon" size={16} style={styles.mark} /> : null}
        </View>
        <View style={styles.names}>
          <TextBody numberOfLines={2} weight={2}>
            {name}
          </TextBody>
          {club ? (
            <TextCaption numberOfLines={1} size={1}>
              {club}
            </TextCaption>
          ) : null}
        </View>
        {showArrow ? <RightArrow /> : null}
        {showActionButton ? <Icon name="iconFilledGray2NavigationMorethreedot" /> : null}
      </View>
    </Pressable>
  );
}

/**
 * These flags hold for a whole section. They travel through the rest props, so another one added
 * to this `Pick` reaches the rows without further code.
 */
interface MyGroupRowsProps extends Pick<MyGroupListItemProps, 'showArrow' | 'showActionButton'> {
  groups: GroupInfo[];
  onGroupPress: (group: GroupInfo) => void;
}

/** One section of the user's groups. */
export const MyGroupRows = ({ groups, onGroupPress, ...accessory }: MyGroupRowsProps) =>
  groups.map((group) => (
    <MyGroupListItem
      {...accessory}
      clubName={group.club.name}
      hideBottomBorder={group === groups.at(-1)}
      isPrimary={group.isPrimary}
      key={group.id}
      name={group.name}
      onPress={() => onGroupPress(group)}
      photo={getPhoto(group.photo)}
    />
  ));

/**
 * `mark` is outside the layout and hangs 6 points over the photo's corner, so the names don't move
 * when it appears. `names` takes the free width and pushes the accessories to the right edge.
 */
const styles = StyleSheet.create({
  held: { backgroundColor: ColorSet.gray8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: GutterWidth, minHeight: 72, marginHorizontal: SectionMargin },
  divided: { borderBottomWidth: 1, borderBottomColor: ColorSet.gray8 },
  mark: { position: 'absolute', top: -6, right: -6 },
  names: { flex: 1, gap: 2, paddingVertical: 12 },
});
