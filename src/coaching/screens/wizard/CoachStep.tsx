import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import type { HostChoice } from '@/events/routes';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { ECoachGender } from '@/foundation/enums';
import { useAsk } from '@/foundation/flows/ask';
import { navigate } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import { handleCoachImage } from '@/foundation/photos/uploads';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { noEmojiValidation } from '@/foundation/text/validators';
import { dispatchSelectGroup } from '@/groups/actions';
import { selectedGroupOf } from '@/groups/selectors';
import { GroupService } from '@/groups/service';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { CustomPicker } from '@/ui/inputs/CustomPicker';
import { StickyKeyboardScrollView } from '@/ui/keyboard/StickyKeyboardScrollView';
import { PageSection } from '@/ui/layout/PageSection';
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
  const groupId = useOwnGroup();
  return props.route.params?.edit ? <CoachForm {...props} /> : <NewListing {...props} groupId={groupId} />;
}

/**
 * The group that is selected while this screen is on show. A page on top of it, such as from a push message, may select
 * another one; this screen takes its own back then.
 */
function useOwnGroup() {
  const dispatch = useAppDispatch();
  const selectedId = useAppSelector(selectedGroupOf)?.id;
  const isFocused = useIsFocused();
  const [ownId, setOwnId] = useState(selectedId);
  const follow = useEffectEvent((id: number) => {
    if (isFocused) setOwnId(id);
  });
  const takeBack = useEffectEvent(() => {
    if (ownId && ownId !== selectedId) dispatch(dispatchSelectGroup(ownId));
  });
  useEffect(() => {
    if (selectedId) follow(selectedId);
  }, [selectedId]);
  useEffect(() => {
    if (isFocused) takeBack();
  }, [isFocused]);
  return ownId;
}

function NewListing({ groupId, ...props }: StepProps & { groupId?: number }) {
  const ask = useAsk();
  // The group chooser opens this step before the group has loaded. The form is reset when it arrives.
  const draft = usePageData({ groupId }, () => ask(loadCoachDraft()).then(() => 'loaded'), { reloadOn: [] });
  return <Page data={draft}>{() => <CoachForm {...props} />}</Page>;
}

function CoachForm(props: StepProps) {
  const dispatch = useAppDispatch();
  const later = useLater();
  const { pick, isUploading } = usePhotoUpload({
    crop: SQUARE,
    upload: (image) => handleCoachImage([image]),
    onChange: (photo) => change({ photo }),
  });
  // "Next" is disabled during the upload, or the photo would be lost.
  const { form, change } = useStep(1, props, isUploading);
  const isTitlePlain = noEmojiValidation(form.title);

  const setTitle = (title: string) => {
    if (title.length > LONGEST_TITLE) dispatch(openGlobalConfirmModal(TOO_LONG));
    else change({ title });
  };

  return (
    <StickyKeyboardScrollView keyboardShouldPersistTaps="handled">
      <PageSection heading="Tell us about coach">
        <View style={{ alignItems: 'center' }}>
          <ProfilePicture edit onPress={() => later(pick, LIBRARY_OPENS_MS)} uri={getPhoto(form.photo)} />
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
          <CoachField memberId={form.memberId} onChange={change} />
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
  memberId: number | null;
  onChange: (coach: Pick<CoachFormData, 'memberId' | 'name'>) => void;
}

function CoachField({ memberId, onChange }: CoachFieldProps) {
  const groupId = useAppSelector(selectedGroupOf)?.id;
  const listings = useAppSelector(coachesOfSelectedGroup);
  const admins = usePageData(groupId, (id) => GroupService.getAdminsForGroup(id));
  const [host, setHost] = useState<HostChoice | null>(null);

  const take = (chosen: Required<HostChoice>) => {
    setHost(chosen);
    onChange({ memberId: chosen.memberId, name: `${chosen.firstName} ${chosen.lastName}` });
  };
  const choose = () => {
    // A group lists each coach only once, so the chooser rejects these members with a message.
    const noPicks = listings.map((listing) => listing.memberId);
    if (groupId) navigate('ChangeHost', { groupId, host, setHost: take, noPicks, title: 'Select Coach' });
  };

  const name = admins.value?.items.find(({ id }) => id === memberId)?.fullName;
  return <CustomPicker iconType="right" onPress={choose} title="Coach*" type="static" value={name} />;
}
