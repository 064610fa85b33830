/*
 * Collects a name, contact details, an invitation switch and a choice of subgroups, and sends them
 * as one new member. The header button checks the email address first and then submits the form,
 * which trims the values, puts the selected group in front of the chosen subgroups and goes back
 * once sent. Subgroups are chosen on another screen, which returns them through a callback into
 * the form's values.
 */
import { required } from '@/foundation/http/required';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { goBack, navigate } from '@/foundation/navigation/service';
import { emailAddressValidation } from '@/foundation/text/validators';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { CustomPicker } from '@/ui/inputs/CustomPicker';
import { PagePart } from '@/ui/page/PagePart';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { WhiteSwitchBox } from '@/ui/rows/WhiteSwitchBox';
import { CountedInput, NameForm } from '../../components/fields';
import { FormPage, FormSection } from '../../components/form-layout';
import { useActingMember } from '../../hooks/use-acting-member';
import { useShowFailure, useShowMessage } from '../../hooks/use-show-message';
import { useClubSubgroups } from '../../hooks/use-subgroups';
import { subgroupNamesOf } from '../../member-facts';
import { addMember } from '../../member-writes';
import { REQUEST_FAILED } from '../../texts/messages';
import { trimmed } from '../../trimmed';

const NEEDS_ADDRESS =
  'Please add email address to send inviation to give this member access to QUORVEL. Otherwise, you have to turn off the button.';
const NO_SUBGROUP = 'This group has no subgroup. Please create a subgroup to proceed to this step.';

/**
 * The invitation starts switched on, so an address is demanded until the user turns it off.
 */
const EMPTY = { firstName: '', lastName: '', email: '', phone: '', isInvited: true, subgroupIds: [] as number[] };

/** An admin adds one person to the selected group, and to subgroups of choice. */
export default function AddMemberContainer({ navigation }: ScreenProps<'AddMember'>) {
  const acting = useActingMember();
  const subgroups = useClubSubgroups();
  const showMessage = useShowMessage();
  const showFailure = useShowFailure();

  const { values, text, set, submit } = useForm({
    start: EMPTY,
    send: (typed) => {
      const { group, actorId } = required(acting);
      // Takes subgroupIds out of the rest, so that the ids travel within groups and not as a field
      // of the person.
      const { subgroupIds, ...person } = trimmed(typed);
      // The selected group always comes first in groups: group 7 with subgroups 12 and 15 gives
      // [7, 12, 15], and with none chosen just [7].
      return addMember(group.club.id, {
        adminId: actorId,
        ...person,
        groups: [group.id, ...subgroupIds],
      });
    },
    withSpinner: true,
    onSent: goBack,
    onFailure: showFailure(REQUEST_FAILED),
  });
  // These copies serve the checks below. The inputs go on showing the values as they were typed.
  const { firstName, lastName, email } = trimmed(values);
  // The address matters here only for an invitation. With the switch off it may be left empty, and
  // the form is submitted at once.
  const add = () => (values.isInvited && !emailAddressValidation(email) ? showMessage(NEEDS_ADDRESS) : submit());
  useHeaderButton(navigation, add, { disabled: !firstName || !lastName });

  // Joins the loaded subgroups with the ids chosen so far. In this list isPlayer means "chosen",
  // both on the way to the selection screen and on the way back. Until the subgroups are loaded
  // the list is empty.
  const choices = (subgroups.value ?? []).map((subgroup) => ({
    ...subgroup,
    isPlayer: values.subgroupIds.includes(subgroup.id),
  }));
  const chooseSubgroups = () => {
    if (choices.length === 0) return showMessage(NO_SUBGROUP);
    navigate('SelectSubgroup', {
      clubId: acting?.group.club.id,
      subgroups: choices,
      // Replaces the earlier choice instead of adding to it. If 12 comes back with isPlayer true
      // and 15 with false, subgroupIds becomes [12].
      onSubmit: (chosen) =>
        set(
          'subgroupIds',
          chosen.flatMap(({ id, isPlayer }) => (isPlayer ? [id] : [])),
        ),
    });
  };

  return (
    <FormPage>
      <FormSection>
        <NameForm firstName={text('firstName')} lastName={text('lastName')} />
      </FormSection>
      <SettingsSeperator />
      <FormSection title="Contact Information">
        <CountedInput {...text('email')} maxLength={60} placeholder="Email Address" type="email" />
        <CountedInput {...text('phone')} maxLength={60} placeholder="Phone Number" type="number" />
      </FormSection>
      <WhiteSwitchBox
        isBorder={false}
        isOn={values.isInvited}
        onPress={(isOn) => set('isInvited', isOn)}
        text="Send Invitation"
      />
      <SettingsSeperator />
      <FormSection title="Subgroup">
        <PagePart data={subgroups} isInset what="The subgroups">
          {() => (
            <CustomPicker
              header="Subgroup"
              iconType="right"
              onPress={chooseSubgroups}
              placeholder="Select Subgroup"
              placeholderColor="gray5"
              type="static"
              value={subgroupNamesOf(choices).join(',')}
            />
          )}
        </PagePart>
      </FormSection>
    </FormPage>
  );
}
