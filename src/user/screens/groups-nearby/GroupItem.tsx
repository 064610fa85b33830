/*
 * Draws one group as a row with photo, texts and a button. The button is worked out from
 * useGroupJoin, which holds the state of the join for this group's id, so the card keeps no state
 * of its own. The row changes from an offer to join into a plain label as soon as that hook
 * reports an outcome.
 */
import { StyleSheet, View } from 'react-native';
import { GutterWidth, SectionMargin } from '@/foundation/grid';
import { getPhoto } from '@/foundation/photos/photo';
import { displayStateAbbrevation } from '@/foundation/text/states';
import type { GroupInfo } from '@/groups/records';
import { Button, type ButtonProps } from '@/ui/buttons/Button';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { Rating } from '@/ui/marks/Rating';
import { TextCaption, TextHead } from '@/ui/text/texts';
import { useGroupJoin } from '../../components/use-group-join';

/** A suggested group, with the button that joins it. */
export function GroupItem({ group }: { group: GroupInfo }) {
  const { id, name, photo, location, membersCount, point, reviewsCount } = group;
  const { outcome, isJoining, join } = useGroupJoin(id);
  // Missing parts are dropped before the join, so "Burbank" and "CA" give "Burbank, CA", while a
  // missing city leaves the state without a stray comma.
  const town = [location.city, displayStateAbbrevation(location.state ?? '')].filter(Boolean).join(', ');
  // With an outcome the button gets no `onPress`, so a finished or waiting request can't be sent
  // again from here. The text also begins the accessibility label, for example "Pending Arroyo
  // Athletic", which the tests search for.
  const button: ButtonProps = outcome
    ? { text: outcome, backgroundColor: 'primary10', textColor: 'primary8' }
    : { text: 'Join', backgroundColor: 'gray8', pending: isJoining, onPress: join };

  return (
    <View style={styles.row}>
      <ImageWrapper borderRadius={8} height={73} photoUrl={getPhoto(photo)} width={73} />
      <View style={styles.texts}>
        {/* On a narrow phone one line would cut the names of a club's teams where they begin to differ. */}
        <TextHead numberOfLines={2} size={4}>
          {name}
        </TextHead>
        <TextCaption numberOfLines={1} size={1}>
          {town}
        </TextCaption>
        <TextCaption size={1}>{`${membersCount} members`}</TextCaption>
        <Rating rating={point} reviewsCount={reviewsCount} />
      </View>
      <Button {...button} accessibilityLabel={`${button.text} ${name}`} style={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: GutterWidth,
    minHeight: 102,
    paddingHorizontal: SectionMargin,
    paddingVertical: 12,
  },
  texts: { flex: 1, gap: 3 },
  // Longer labels widen the button instead of being truncated.
  button: { width: 'auto', minWidth: 60, paddingHorizontal: 6 },
});
