/*
 * Shows the selected member's photo and first name as a button, and passes a press to its caller,
 * which holds the selection.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { getPhoto } from '@/foundation/photos/photo';
import { DownArrow } from '@/ui/icons/named-icons';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextCaption } from '@/ui/text/texts';
import type { Attendee } from './attendees';

interface MemberButtonProps {
  /**
   * Asks for just the fields it draws, so other changes to Attendee don't affect it.
   */
  selectedMember: Pick<Attendee, 'firstName' | 'fullName' | 'photo'>;
  onPress: () => void;
}

/** Names for which of the family the bar answers, and opens the choice of another. */
export function MemberButton({ selectedMember: { firstName, fullName, photo }, onPress }: MemberButtonProps) {
  // The accessible label gives the full name and the purpose, as the visible caption has only a
  // first name.
  return (
    <Pressable
      accessibilityLabel={`RSVP as ${fullName}`}
      accessibilityRole="button"
      onPress={onPress}
      style={styles.button}
    >
      <View style={styles.photo}>
        <ImageWrapper borderRadius={12} height={24} photoUrl={getPhoto(photo)} type="avatar" width={24} />
        <DownArrow />
      </View>
      <TextCaption numberOfLines={1}>{firstName}</TextCaption>
    </Pressable>
  );
}

/**
 * The maximum width, with the one-line caption, cuts a long name short instead of squeezing the
 * RSVP buttons.
 */
const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', minHeight: 40, maxWidth: 64 },
  photo: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
