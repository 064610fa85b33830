import { useState } from 'react';
import { required } from '@/foundation/http/required';
import { sendAgain } from '@/foundation/http/send-again';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { goBack } from '@/foundation/navigation/service';
import { emailAddressValidation } from '@/foundation/text/validators';
import { GroupService } from '@/groups/service';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useForm } from '@/ui/form/use-form';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { Page } from '@/ui/page/Page';
import { usePageData } from '@/ui/page/use-page-data';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { TextBody } from '@/ui/text/texts';
import { FormPage, FormSection } from '../components/form-layout';
import { useActingMember } from '../hooks/use-acting-member';
import { useShowFailure } from '../hooks/use-show-message';
import type { MemberInfo } from '../records';
import { MemberService } from '../service';
import { THIS_REQUEST_FAILED } from '../texts/messages';

/** An admin gives an address to a contact that has none. The back end then sends the invitation by itself. */
export default function EmailInvitationScreen({ route }: ScreenProps<'EmailInvitation'>) {
  const { member, memberuserId } = route.params;
  const details = usePageData(
    { groupId: member.groupId, id: member.id },
    ({ groupId, id }) => GroupService.getMemberDetails(groupId, id),
    { reloadIf: () => false },
  );
  return <Page data={details}>{(loaded) => <AddressForm member={loaded} memberuserId={memberuserId} />}</Page>;
}

const INVALID = 'Please enter a valid email address';

const isValidEmail = (typed: string) => emailAddressValidation(typed.trim());

function AddressForm({ member, memberuserId }: { member: MemberInfo; memberuserId?: number }) {
  const acting = useActingMember();
  const showFailure = useShowFailure();
  // Follows the last non-empty text, so that no error shows before the user has typed.
  const [looksValid, setLooksValid] = useState(true);

  async function send({ email }: { email: string }) {
    const adminId = required(acting?.isAdmin ? acting.actorId : undefined);
    const { id: contactId } = required(
      member.memberUsers?.find(({ id, isPrimary }) => (memberuserId ? id === memberuserId : isPrimary)),
    );
    // The call replaces the whole contact, so all but the address must be as it stands now.
    const contact = required(await MemberService.getMemberuserByAdmin(member.groupId, member.id, contactId));
    await MemberService.updateMemberuserByAdmin(member.groupId, member.id, contactId, {
      ...contact,
      email: email.trim(),
      adminId,
    });
  }

  const { values, set, errors, submit } = useForm({
    start: { email: '' },
    check: ({ email }) => ({ email: isValidEmail(email) ? undefined : INVALID }),
    send: (typed) => sendAgain(() => send(typed)),
    withSpinner: true,
    onSent: goBack,
    onFailure: showFailure(THIS_REQUEST_FAILED),
  });
  const type = (email: string) => {
    set('email', email);
    if (email) setLooksValid(isValidEmail(email));
  };

  return (
    <FormPage>
      <FormSection>
        <TextBody color="gray4">Please enter this member's email address to send an invitation.</TextBody>
      </FormSection>
      <SettingsSeperator />
      <FormSection>
        <CustomInput
          autoFocus
          errorMessage={looksValid ? errors.email : INVALID}
          onChangeText={type}
          onSubmitEditing={submit}
          placeholder="Email Address*"
          title={values.email ? 'Email address' : ''}
          type="email"
          value={values.email}
        />
        <PrimaryButton onPress={submit} size="large" text="Add & Send Invitation" />
      </FormSection>
    </FormPage>
  );
}
