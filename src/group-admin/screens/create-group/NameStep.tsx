/*
 * Proposes a name for the new group, lets the user change it and add a cover photo, and passes
 * both to the description step. The name and the photo are kept in the wizard's draft, so they
 * survive going back. The photo arrives from useCoverPhoto, whose sheet can be opened from the
 * button in the name input or from the cover itself.
 */
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { handleGroupImage } from '@/foundation/photos/uploads';
import { IMAGE_URL } from '@/foundation/settings';
import { HeaderTouch } from '@/ui/header/HeaderTouch';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { IconWrapper } from '@/ui/icons/IconWrapper';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { Container } from '@/ui/layout/grid';
import { PageSection } from '@/ui/layout/PageSection';
import { CoverPhoto } from '@/ui/photo/CoverPhoto';
import { useCoverPhoto } from '@/ui/photo/use-cover-photo';
import { generateGroupName } from './group-name';
import { useDraftField } from './wizard-draft';

export default function NameStep({ navigation, route }: ScreenProps<'CreateGroupStep4'>) {
  const { groupData, draft } = route.params;
  const { location, filters } = groupData;
  // The proposal stands in only while the entry is undefined. A cleared field stores an empty
  // string, so the proposal does not jump back while the user is typing. It is not written to the
  // draft either: if the user goes back and changes the sports before typing a name, the proposal
  // follows them.
  const [name = generateGroupName(location.city, filters.sports, filters.groupType), setName] = useDraftField(
    draft,
    'name',
  );
  const [photo, setPhoto] = useDraftField(draft, 'photo');
  const { isUploading, openSheet, sheet } = useCoverPhoto({ upload: handleGroupImage, onChange: setPhoto });

  // Trimming happens here and not while typing, or a space between two words could not be entered.
  const goToNextStep = () =>
    navigate('CreateGroupStep5', { groupData: { ...groupData, name: name.trim(), photo }, draft });
  // Disabled during an upload, or the next step would not get the photo.
  useHeaderButton(navigation, goToNextStep, { disabled: !name.trim() || isUploading });

  // Shown inside the name input until there is a photo; from then on the cover above the input
  // opens the same sheet.
  const photoButton = (
    <HeaderTouch accessibilityLabel="Add a photo" onPress={openSheet}>
      <IconWrapper height={20} name={{ uri: `${IMAGE_URL}/icon/iconOutlinePicture@3x.png` }} width={20} />
    </HeaderTouch>
  );
  return (
    <StickyKeyboardView>
      <Container keyboardShouldPersistTaps="handled">
        <PageSection
          caption="Make it short and descriptive. We recommend your group name starting with group’s location(city) and sports type if you don’t already have one."
          heading="Group Name"
        />
        {photo || isUploading ? <CoverPhoto isUploading={isUploading} onPress={openSheet} photo={photo} /> : null}
        <PageSection>
          <CustomInput
            autoFocus
            customIcon={photo ? undefined : photoButton}
            dynamicHeader
            maxLength={60}
            measured
            onChangeText={setName}
            placeholder="Group Name*"
            value={name}
          />
        </PageSection>
      </Container>
      {sheet}
    </StickyKeyboardView>
  );
}
