import { StyleSheet } from 'react-native';
import { EUserLocation } from '@/foundation/enums';
import { useAsk } from '@/foundation/flows/ask';
import { SectionMargin } from '@/foundation/grid';
import { mergeChanges } from '@/foundation/merge';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { addressOf, type PhotoInfo } from '@/foundation/photos/photo';
import { handleImagePick } from '@/foundation/photos/uploads';
import { useAppSelector } from '@/foundation/store/hooks';
import { LONGEST_NAME, nameError } from '@/foundation/text/names';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { Container } from '@/ui/layout/grid';
import { usePhotoUpload } from '@/ui/photo/use-photo-upload';
import { putUsersProfileAction } from '../../actions';
import { profileOf } from '../../selectors';
import { UserService } from '../../service';
import { DateOfBirthField } from './DateOfBirthField';
import { GenderField } from './GenderField';
import { PhotoField } from './PhotoField';
import { PlaceField } from './PlaceField';
import { canBeSaved, draftOf, updateOf } from './profile-draft';

/** Edits a copy of the user's profile. The flow that saves it closes the screen. */
export default function EditProfileScreen({ navigation }: ScreenProps<'EditProfile'>) {
  const ask = useAsk();
  const profile = useAppSelector(profileOf);
  const { values, set, text, field, isTouched, isSending, submit } = useForm({
    start: draftOf(profile),
    check: ({ firstName, lastName }) => ({ firstName: nameError(firstName), lastName: nameError(lastName) }),
    checksWhileTyping: true,
    withSpinner: true,
    send: async (edited, found): Promise<void> => {
      const current = draftOf(await UserService.getProfile());
      await ask(putUsersProfileAction(updateOf(mergeChanges({ found, edited, current }))));
    },
  });
  const { pick, isUploading } = usePhotoUpload({
    crop: 'free',
    upload: async (image) => [addressOf(await handleImagePick<PhotoInfo | string>({}, image))],
    onChange: (address) => set('photo', address),
  });
  // Saving during an upload would lose the new photo.
  useHeaderButton(navigation, submit, { disabled: !isTouched || !canBeSaved(values) || isSending || isUploading });

  return (
    <StickyKeyboardView>
      <Container contentContainerStyle={styles.fields} keyboardShouldPersistTaps="handled">
        <PhotoField {...field('photo')} isUploading={isUploading} pickImage={pick} />
        <CustomInput {...text('firstName')} dynamicHeader maxLength={LONGEST_NAME} placeholder="First Name" />
        <CustomInput {...text('lastName')} dynamicHeader maxLength={LONGEST_NAME} placeholder="Last Name" />
        <GenderField {...field('gender')} />
        <PlaceField {...field('livesIn')} locationType={EUserLocation.LivesIn} title="Lives in" />
        <PlaceField {...field('birthPlace')} locationType={EUserLocation.BirthPlace} title="Birth Place" />
        <DateOfBirthField {...field('dateOfBirth')} />
      </Container>
    </StickyKeyboardView>
  );
}

const styles = StyleSheet.create({ fields: { gap: 12, padding: SectionMargin } });
