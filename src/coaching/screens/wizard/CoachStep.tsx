/*
 * Edits a listing's photo, title, coach, gender and locations, for a new listing as well as an
 * existing one. A new listing first has its stored draft loaded, and only then is the form drawn.
 * The fields report through `change` from `useStep`, which holds the local copy. The group is
 * pinned when the form opens, and the coach chooser, the list of admins and the "Next" button
 * depend on that group.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { HostChoice } from '@/events/records';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { ECoachGender } from '@/foundation/enums';
import { useAsk } from '@/foundation/flows/ask';
import { navigate } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import { handleCoachImage } from '@/foundation/photos/uploads';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { noEmojiValidation } from '@/foundation/text/validators';
import { selectedGroupOf } from '@/groups/selectors';
import { GroupService } from '@/groups/service';
import { useWantedGroup } from '@/groups/shared/use-wanted-group';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { CustomPicker } from '@/ui/inputs/CustomPicker';
import { StickyKeyboardScrollView } from '@/ui/keyboard/StickyKeyboardScrollView';
import { PageSection } from '@/ui/layout/PageSection';
import { FailedNotice } from '@/ui/page/Notice';
import { Page } from '@/ui/page/Page';
import { useLater } from '@/ui/page/use-later';
import { usePageData } from '@/ui/page/use-page-data';
import { usePhotoUpload } from '@/ui/photo/use-photo-upload';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { ProfilePicture } from '@/ui/rows/ProfilePicture';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { TextCaption } from '@/ui/text/texts';
import { loadCoachDraft } from '../../actions';
import type { CoachFormData } from '../../records';
import { coachesOfSelectedGroup } from '../../selectors';
import { Locations } from './Locations';
import { LIBRARY_OPENS_MS, type StepProps, useStep } from './use-step';

const LONGEST_TITLE = 50;
const TOO_LONG = {
  headerText: 'Maximum character limit',
  text: `You have exceeded the maximum ${LONGEST_TITLE} character limit`,
};
/** The hint takes the line that the field keeps for its error message. */
const IN_MESSAGE_LINE = { marginTop: -15 };
const SQUARE = { width: 800, height: 800 };

/** The first step: who coaches, and where. */
export default function CoachStep(props: StepProps) {
  return props.route.params?.edit ? <CoachForm {...props} /> : <NewListing {...props} />;
}

/**
 * The form must not be mounted before the draft is loaded: `useStep` copies the stored fields in a
 * state initialiser, which runs on the first render only, so a later draft would not reach the
 * fields.
 */
function NewListing(props: StepProps) {
  const ask = useAsk();
  // The text 'loaded' only tells the page that there is a result. The draft itself reaches the
  // form through the store.
  const draft = usePageData('draft', () => ask(loadCoachDraft()).then(() => 'loaded'), { reloadOn: [] });
  return <Page data={draft}>{() => <CoachForm {...props} />}</Page>;
}

function CoachForm(props: StepProps) {
  const dispatch = useAppDispatch();
  const later = useLater();
  // The group that the wizard was opened for. A page on top, such as from a push message, may select another one.
  const selectedId = useAppSelector(selectedGroupOf)?.id;
  // State keeps its first value, so a later change of `selectedId` is ignored here.
  const [ownGroupId] = useState(selectedId);
  const group = useWantedGroup(ownGroupId);
  // `change` is declared further down. That works because `onChange` runs after an upload, when
  // the render has long passed the declaration.
  const { pick, isUploading } = usePhotoUpload({
    crop: SQUARE,
    upload: (image) => handleCoachImage([image]),
    onChange: (photo) => change({ photo }),
  });
  // "Next" is disabled during the upload, or the photo would be lost. It hands the listing to the selected group.
  const { form, change } = useStep(1, props, isUploading || !group.groupId);
  const isTitlePlain = noEmojiValidation(form.title);

  // A text over the limit is refused whole, not cut: with 50 characters in the field, a 51st
  // leaves the form as it was and opens the message.
  const setTitle = (title: string) => {
    if (title.length > LONGEST_TITLE) dispatch(openGlobalConfirmModal(TOO_LONG));
    else change({ title });
  };

  return (
    <StickyKeyboardScrollView keyboardShouldPersistTaps="handled">
      {group.hasFailed ? <FailedNotice isRow retry={group.retry} text="Your group could not be loaded." /> : null}
      <PageSection heading="Tell us about coach">
        <View style={{ alignItems: 'center' }}>
          <ProfilePicture
            edit
            isLoading={isUploading}
            onPress={isUploading ? undefined : () => later(pick, LIBRARY_OPENS_MS)}
            uri={getPhoto(form.photo)}
          />
        </View>
        <View>
          <CustomInput
            dynamicHeader
            errorMessage={isTitlePlain ? undefined : 'Please use only letters'}
            onChangeText={setTitle}
            placeholder="Title*"
            value={form.title}
          />
          {isTitlePlain ? (
            <TextCaption size={1} style={IN_MESSAGE_LINE}>
              Please use the coach's name or business name.
            </TextCaption>
          ) : null}
        </View>
        <View>
          <CoachField groupId={ownGroupId} memberId={form.memberId} onChange={change} />
          <CustomPicker header="Coach Gender*" title="Coach Gender*" value={form.gender ?? undefined}>
            {[ECoachGender.Male, ECoachGender.Female].map((gender) => (
              <PickerModalItem key={gender} label={gender} onPress={() => change({ gender })} />
            ))}
          </CustomPicker>
        </View>
      </PageSection>
      <SettingsSeperator />
      <Locations locations={form.locations} onChange={(locations) => change({ locations })} />
    </StickyKeyboardScrollView>
  );
}

interface CoachFieldProps {
  groupId?: number;
  memberId: number | null;
  /**
   * Both fields change together, as the step is complete only with both.
   */
  onChange: (coach: Pick<CoachFormData, 'memberId' | 'name'>) => void;
}

/**
 * The name on display comes from the group's admins, looked up by member id, so a resumed draft
 * shows its coach without a new pick. It stays empty while the admins load, or when the member is
 * not among them.
 */
function CoachField({ groupId, memberId, onChange }: CoachFieldProps) {
  const listings = useAppSelector(coachesOfSelectedGroup);
  const admins = usePageData(groupId, (id) => GroupService.getAdminsForGroup(id));
  // The last pick of this visit, handed back to the chooser. It starts as null even when the form
  // already has a member.
  const [host, setHost] = useState<HostChoice | null>(null);

  const take = (chosen: Required<HostChoice>) => {
    setHost(chosen);
    onChange({ memberId: chosen.memberId, name: `${chosen.firstName} ${chosen.lastName}` });
  };
  const choose = () => {
    // A group lists each coach only once, so the chooser rejects these members with a message.
    const noPicks = listings.map((listing) => listing.memberId);
    // Without a group id the press does nothing. The chooser gets `take` as a navigation parameter
    // and hands its pick back through it.
    if (groupId) navigate('ChangeHost', { groupId, host, setHost: take, noPicks, title: 'Select Coach' });
  };

  const name = admins.value?.items.find(({ id }) => id === memberId)?.fullName;
  return <CustomPicker iconType="right" onPress={choose} title="Coach*" type="static" value={name} />;
}
