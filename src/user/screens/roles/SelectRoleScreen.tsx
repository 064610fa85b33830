/*
 * Shows one card for each entry of `ROLES`, and a press opens the route named in that entry. The
 * choice is not stored here; it only decides which page comes next. The shared layout adds the
 * button for users who want to skip the question.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { navigate } from '@/foundation/navigation/service';
import { Icon } from '@/ui/icons/Icon';
import { TextBody, TextCaption } from '@/ui/text/texts';
import { RolePage } from './RolePage';
import { RolePicture } from './RolePicture';

/**
 * `as const` keeps each route as a literal type instead of a plain string, which lets `navigate`
 * check it against the known routes. `name` is also the React key and must be unique.
 */
const ROLES = [
  {
    name: 'Admin',
    who: 'Coach, manager, or group organizer',
    firstStep: 'Start your group now',
    picture: 'roleAdmin.png',
    route: 'AdminRole',
  },
  {
    name: 'Members',
    who: 'Player, Parent, or Fan',
    firstStep: 'Find and join your group or team',
    picture: 'roleMember.png',
    route: 'MemberRole',
  },
] as const;

/** Asks whether a new user runs a group or looks for one. */
export default function SelectRoleScreen() {
  // The whole card is one button. Its picture is hidden from screen readers, so its spoken name
  // begins with the role, which the tests rely on with /^Admin/.
  return (
    <RolePage>
      {ROLES.map(({ name, who, firstStep, picture, route }) => (
        <Pressable accessibilityRole="button" key={name} onPress={() => navigate(route)} style={styles.card}>
          <RolePicture file={picture} shape="badge" />
          <View style={styles.texts}>
            <TextBody size={1} weight={1}>
              {name}
            </TextBody>
            <TextCaption size={1}>{who}</TextCaption>
            <TextCaption size={1}>{firstStep}</TextCaption>
          </View>
          <Icon name="iconFilledRightArrow" size={12} />
        </Pressable>
      ))}
    </RolePage>
  );
}

/**
 * `texts` takes the free width and so pushes the arrow to the right edge.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 72,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: ColorSet.gray7,
    borderRadius: 8,
  },
  texts: { flex: 1, gap: 2 },
});
