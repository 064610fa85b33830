import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { GutterWidth } from '@/foundation/grid';
import { getAgeHelper, getGroupTypeHelper } from '@/foundation/labels/option-labels';
import { getPhoto } from '@/foundation/photos/photo';
import type { GroupInfo } from '@/groups/records';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextCaption, TextSubTitle } from '@/ui/text/texts';
import { useGroupJoin } from '../../components/use-group-join';

/** A group that the search has found, with the button that joins it. */
export function GroupItem({ group }: { group: GroupInfo }) {
  const { id, name, photo, location, membersCount, filters } = group;
  const { outcome, isJoining, join } = useGroupJoin(id);
  const town = [location.city, location.state].filter(Boolean).join(', ');
  const age = filters.ageGroup ? getAgeHelper(filters.ageGroup).label : '';

  return (
    <View aria-label={name} role="group" style={styles.card}>
      <ImageWrapper height={156} photoUrl={getPhoto(photo)} width="100%" />
      <View style={styles.below}>
        <View style={styles.texts}>
          <TextSubTitle numberOfLines={2}>{name}</TextSubTitle>
          <TextCaption size={1}>{`${town} ∙ ${membersCount} members`}</TextCaption>
          <TextCaption size={1}>{`${getGroupTypeHelper(filters.groupType).label} ∙ ${age}`}</TextCaption>
        </View>
        {outcome ? (
          <OutlineButton disabled outLineColor="primary8" size="medium" style={styles.button} text={outcome} />
        ) : (
          <PrimaryButton
            accessibilityLabel={`Join ${name}`}
            onPress={join}
            pending={isJoining}
            size="medium"
            style={styles.button}
            text="Join"
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginBottom: 16,
    overflow: 'hidden',
    borderRadius: 8,
    backgroundColor: ColorSet.white,
    boxShadow: `0 2px 8px ${ColorSet.gray7}`,
  },
  below: { flexDirection: 'row', alignItems: 'center', gap: GutterWidth, padding: GutterWidth },
  texts: { flex: 1, gap: 4 },
  button: { minWidth: 73 },
});
