/*
 * Shows who is signed in at the top of a settings list and leads to the editor when pressed. Photo
 * and name come straight from the store, so the row follows a change of the profile there without
 * being told.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { Thumbnail } from '@/ui/images/Thumbnail';
import { TextBody, TextSubTitle } from '@/ui/text/texts';

/** The user's photo and name; opens the profile editor. */
export function ProfileRow() {
  // The profile may be absent; the row then still renders, with no name and no photo address.
  const profile = useAppSelector((state) => state.user.profile);
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => navigate('EditProfile')}
      style={({ pressed }) => [styles.row, pressed && { backgroundColor: ColorSet.gray8 }]}
    >
      <Thumbnail style={styles.photo} type="avatar" uri={profile?.photo} />
      <View style={styles.texts}>
        <TextSubTitle numberOfLines={1}>{profile?.fullname}</TextSubTitle>
        <TextBody color="primary8" size={1}>
          Edit Profile
        </TextBody>
      </View>
    </Pressable>
  );
}

/**
 * The radius is half of 64, which makes the photo a circle. `flex: 1` limits the texts to the
 * remaining width, so a long name is cut to one line.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: SectionMargin, paddingVertical: 16 },
  photo: { width: 64, height: 64, borderRadius: 32 },
  texts: { flex: 1, gap: 4, marginLeft: 16 },
});
