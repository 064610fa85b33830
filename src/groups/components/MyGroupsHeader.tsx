/*
 * Lays out a bar with the back button at the left, a title in the middle, and the share and
 * options buttons at the right. `MyGroupsHeader` passes all its props on to `Title`, which picks
 * the logo, the names or a blank. A missing handler doesn't hide its control: the title turns into
 * a plain view, and the two buttons stay but are disabled.
 */
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { HeaderBackButton, type HeaderBackButtonProps } from '@/ui/header/HeaderBackButton';
import { HeaderTouch } from '@/ui/header/HeaderTouch';
import { Icon } from '@/ui/icons/Icon';
import { Logo } from '@/ui/pictures/Logo';
import { TextBody, TextCaption } from '@/ui/text/texts';

interface MyGroupsHeaderProps extends Pick<HeaderBackButtonProps, 'navigation'> {
  /** Without one the app's logo stands in the middle. */
  groupName: string;
  clubName?: string;
  /** False keeps the middle blank. */
  showTitle?: boolean;
  isGroupNameBold?: boolean;
  /**
   * Counts as true when it is left out. The dots need a `groupName` as well, so they never stand
   * beside the logo.
   */
  isDotIcon?: boolean;
  onPressTitle?: () => void;
  onPressDots?: () => void;
  onSharePress?: () => void;
}

function Title({ groupName, clubName, showTitle, isGroupNameBold, onPressTitle }: MyGroupsHeaderProps) {
  const names = showTitle ? (
    <>
      <TextBody numberOfLines={1} style={styles.name} weight={isGroupNameBold ? 2 : 0}>
        {groupName}
      </TextBody>
      {clubName ? (
        <TextCaption numberOfLines={1} size={1} style={styles.name}>
          {clubName}
        </TextCaption>
      ) : null}
    </>
  ) : null;
  // The logo depends on the name alone and shows even where `showTitle` is false. With a name but
  // no `showTitle` the content is null, yet the title area keeps its place and still takes presses
  // if there is a handler.
  const content = groupName ? names : <Logo width={36} />;
  if (!onPressTitle) return <View style={styles.title}>{content}</View>;
  return (
    <HeaderTouch accessibilityLabel={`Page of ${groupName}`} hitSlop={0} onPress={onPressTitle} style={styles.title}>
      {content}
    </HeaderTouch>
  );
}

/** The bar at the top of a group's home. */
export function MyGroupsHeader(props: MyGroupsHeaderProps) {
  const { groupName, isDotIcon = true, onPressDots, onSharePress, navigation } = props;
  return (
    <View style={styles.bar}>
      <View style={styles.side}>
        <HeaderBackButton navigation={navigation} />
      </View>
      <Title {...props} />
      <View style={[styles.side, styles.right]}>
        <HeaderTouch
          accessibilityLabel="Share group"
          disabled={!onSharePress}
          onPress={onSharePress}
          style={styles.icon}
        >
          <Icon name="iconOutlineGray2NavigationShare" size={20} />
        </HeaderTouch>
        {groupName && isDotIcon ? (
          <HeaderTouch accessibilityLabel="Group options" disabled={!onPressDots} onPress={onPressDots}>
            <Icon name="iconFilledGray2NavigationMorethreedot" />
          </HeaderTouch>
        ) : null}
      </View>
    </View>
  );
}

/**
 * Both sides are equally wide, so the title stays centred whether or not the dots are shown. At
 * the right, 24 for the share icon and a gap of 16 leave 24 of the 64 for the dots.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    gap: 4,
    height: 44,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray8,
    backgroundColor: ColorSet.white,
  },
  side: { flexDirection: 'row', alignItems: 'center', width: 64 },
  right: { justifyContent: 'flex-end', gap: 16 },
  icon: { width: 24, height: 24 },
  title: { flex: 1, alignSelf: 'stretch', justifyContent: 'center', alignItems: 'center', maxWidth: 200 },
  name: { maxWidth: '100%' },
});
