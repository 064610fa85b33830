/*
 * Edits a group's photo, name, representative, location, description and details, and offers
 * deletion for a subgroup. Most values live in one form that starts from the group in the route;
 * the representative is kept beside it, because it is picked on another screen and has a default
 * that depends on the loaded admins. Saving does not send the form as it stands: it reads the
 * group again, merges the edits into that reading and sends the result through the update flow.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { useAsk } from '@/foundation/flows/ask';
import { sendAgain } from '@/foundation/http/send-again';
import { mergeChanges } from '@/foundation/merge';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { handleGroupImage } from '@/foundation/photos/uploads';
import { useAppSelector } from '@/foundation/store/hooks';
import { deleteSubgroupAction, dispatchUpdateGroup } from '@/groups/actions';
import type { GroupInfo } from '@/groups/records';
import { GroupService } from '@/groups/service';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { useConfirm } from '@/ui/form/use-confirm';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { Container, Seperator } from '@/ui/layout/grid';
import { PageSection } from '@/ui/layout/PageSection';
import { usePageData } from '@/ui/page/use-page-data';
import { CoverPhoto } from '@/ui/photo/CoverPhoto';
import { useCoverPhoto } from '@/ui/photo/use-cover-photo';
import { TextBody, TextCaption } from '@/ui/text/texts';
import { profileOf } from '@/user/selectors';
import { ChoiceField, DetailFields, LocationField } from '../../components/group-fields';
import { updateOf } from '../../components/group-update';
import { readGroup } from '../../components/read-group';
import {
  canBeSaved,
  draftOf,
  keptRepresentative,
  type Representative,
  representativeOf,
  withDraft,
} from './group-draft';

type Props = ScreenProps<'EditGroupInfo'>;

/** A shorter description is marked, but may be saved. */
const SHORTEST_DESCRIPTION = 20;

/** The mounted screen can receive another group; the key then resets the form. */
export default function EditGroupInfoScreen(props: Props) {
  return <GroupForm {...props} key={props.route.params.info.id} />;
}

/** The flows that save and delete close the screen. */
function GroupForm({ navigation, route }: Props) {
  const { info } = route.params;
  const ask = useAsk();
  const profile = useAppSelector(profileOf);
  // The value is undefined until the admins have arrived, and representativeOf is called with that
  // too.
  const admins = usePageData(info.id, async (id) => (await GroupService.getAdminsForGroup(id)).items, { reloadOn: [] });
  const [chosen, setChosen] = useState<Representative>();
  // The fallbacks apply while the store has no profile.
  const user = { userId: profile?.id ?? 0, fullName: profile?.fullname ?? '' };
  // A representative picked by the user wins. Otherwise the shown one is derived on each render,
  // so it can change when the admins arrive.
  const representative = chosen ?? representativeOf(info, admins.value, user);

  const { values, text, field, set, change, isTouched, isSending, submit } = useForm({
    start: draftOf(info),
    withSpinner: true,
    send: (edited, found): Promise<void> =>
      sendAgain(async () => {
        // The group may have changed since this screen opened. Reading it inside the callback
        // means that each run of the callback starts from the group as it is then, and both the
        // merge and the update build on that reading, not on the info in the route.
        const current = await readGroup(info.id);
        const draft = mergeChanges({ found, edited, current: draftOf(current) });
        // An explicit pick is sent as it is. Without one, the id is worked out from the group as
        // opened, the group as just read and the representative on display, so that saving another
        // field does not count as picking a representative.
        const representativeId = chosen ? chosen.userId : keptRepresentative(info, current, representative);
        // The id stands after the spread, so it replaces any representativeId that updateOf
        // returns.
        const update = { ...updateOf(withDraft(current, draft)), representativeId };
        await ask(dispatchUpdateGroup(info.club.id, info.id, update));
      }),
  });
  const { isUploading, openSheet, sheet } = useCoverPhoto({
    upload: handleGroupImage,
    // The new photo becomes a form value like the others, so it is merged and sent with them.
    onChange: (photo) => set('photo', photo),
  });
  // With nothing edited or picked, the button waits for the admins, because the representative
  // shown until then was derived without them. An edit or a pick ends the wait at once, and so
  // does any phase other than loading.
  const isReady = isTouched || chosen !== undefined || admins.phase !== 'loading';
  // Disabled during an upload, or the group would be saved without the new photo.
  useHeaderButton(navigation, submit, {
    disabled: !isReady || !canBeSaved(values, info.isPrimary) || isSending || isUploading,
  });

  const chooseRepresentative = () =>
    navigate('ChangeRepresentative', {
      groupId: info.id,
      representative,
      // Keeps only the two fields needed here. An admin without a user id clears the pick, and the
      // derived representative is shown again.
      setRepresentative: ({ userId, fullName }) => setChosen(userId ? { userId, fullName } : undefined),
    });
  // An empty description gets no error message, since nothing has been written yet: 0 characters
  // are not marked, 1 to 19 are, and 20 are not.
  const isTooShort = values.description !== '' && values.description.length < SHORTEST_DESCRIPTION;

  return (
    <StickyKeyboardView>
      <Container keyboardShouldPersistTaps="handled">
        <CoverPhoto isUploading={isUploading} onPress={openSheet} photo={values.photo} />
        <PageSection>
          {info.isPrimary ? null : <ParentGroup name={info.club.name} />}
          <CustomInput
            {...text('name')}
            dynamicHeader
            maxLength={60}
            measured
            placeholder={info.isPrimary ? 'Group Name*' : 'Subgroup Name*'}
          />
          <View>
            <ChoiceField onPress={chooseRepresentative} title="Representative" value={representative.fullName} />
            <LocationField {...field('location')} />
          </View>
          <CustomInput
            {...text('description')}
            dynamicHeader
            errorMessage={isTooShort ? `Minimum ${SHORTEST_DESCRIPTION} characters` : undefined}
            inputStyle={styles.description}
            maxLength={3000}
            measured
            minLength={SHORTEST_DESCRIPTION}
            minTextColor={isTooShort ? 'error' : 'gray4'}
            multiline
            placeholder="Description*"
          />
        </PageSection>
        <Seperator />
        <PageSection heading="Group Details">
          <DetailFields details={values} onChange={change} />
          {info.isPrimary ? null : <DeleteButton subgroup={info} />}
        </PageSection>
      </Container>
      {sheet}
    </StickyKeyboardView>
  );
}

/**
 * Shown for subgroups only. The parent's name is plain text in a gray box and not an input,
 * because it cannot be changed here.
 */
function ParentGroup({ name }: { name: string }) {
  return (
    <View style={styles.parentField}>
      <TextCaption size={1}>Parent Group Name</TextCaption>
      <View style={styles.parent}>
        <TextBody color="gray4">{name}</TextBody>
      </View>
    </View>
  );
}

/**
 * Rendered only when the group is not primary. It has its own ask and confirm and shares no state
 * with the form, so unsaved edits play no part in deleting.
 */
function DeleteButton({ subgroup }: { subgroup: GroupInfo }) {
  const ask = useAsk();
  const confirm = useConfirm();
  // Pressing the button only opens the question; the deletion sits in act and is left to the
  // confirmation.
  const askFirst = () =>
    confirm({
      headerText: 'Delete this group',
      text: 'Are you sure you want to delete this subgroup? the members in this group will remain in the parent group. Its coming events and its trainings are canceled, and what was paid for them is refunded.',
      buttonText: 'Delete this group',
      withSpinner: false,
      // The action needs both ids: the club's, which is the parent, and the subgroup's own.
      act: () => ask(deleteSubgroupAction(subgroup.club.id, subgroup.id)),
    });
  return <OutlineButton fullWidth onPress={askFirst} size="large" text="Delete this subgroup" />;
}

const styles = StyleSheet.create({
  description: { maxHeight: 400 },
  parentField: { gap: 8 },
  parent: { padding: 12, borderRadius: 4, backgroundColor: ColorSet.gray8 },
});
