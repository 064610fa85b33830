/*
 * Draws the form for a new contact of the member in the route params and sends what was typed. The
 * values live in `useForm`, whose `submit` is also given to the header button. `saveGuardian` then
 * chooses the admin's or the user's call, and a success leads back to the previous screen.
 */
import { required } from '@/foundation/http/required';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { goBack } from '@/foundation/navigation/service';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { NameForm } from '../../components/fields';
import { FormPage, FormSection } from '../../components/form-layout';
import { useActingMember } from '../../hooks/use-acting-member';
import { useShowFailure } from '../../hooks/use-show-message';
import { addContactOnce } from '../../member-writes';
import { MemberService } from '../../service';
import { trimmed } from '../../trimmed';
import { type ContactDraft, draftOf, errorsOfNew, isComplete } from './contact-draft';

/** Gives a member a further contact: for admins, and for the user behind the member. */
export default function AddGuardianParentContainer({ navigation, route }: ScreenProps<'AddGuardianParent'>) {
  const { memberId } = route.params;
  const acting = useActingMember();
  const showFailure = useShowFailure();

  async function saveGuardian(draft: ContactDraft) {
    // The form can be drawn before the acting member is known, so it is insisted on only here,
    // when there is something to send.
    const { group, userId, actorId, isAdmin } = required(acting);
    // A contact added here is not the primary one. Both calls share this body, and only the
    // admin's call adds `adminId` to it.
    const body = { ...trimmed(draft), isPrimary: false };
    await addContactOnce(group.id, memberId, body, () =>
      isAdmin
        ? MemberService.createMemberuserByAdmin(group.id, memberId, { ...body, adminId: actorId })
        : MemberService.createMemberuserByUser(userId, group.id, memberId, body),
    );
  }

  // Called without a contact, `draftOf` gives five empty strings, so no input starts out
  // undefined.
  const { values, text, submit } = useForm({
    start: draftOf(),
    check: errorsOfNew,
    send: saveGuardian,
    withSpinner: true,
    onSent: goBack,
    onFailure: showFailure('Failed saving new guardian, please try again', { headerText: 'Failed' }),
  });
  // Only blank names or a blank address disable the button. Phone and relation may stay empty, and
  // the form of the address is left to `errorsOfNew`.
  useHeaderButton(navigation, submit, { disabled: !isComplete(values) });

  return (
    <FormPage>
      <FormSection>
        <NameForm firstName={text('firstName')} lastName={text('lastName')} />
        <CustomInput {...text('email')} dynamicHeader placeholder="Email Address*" type="email" />
        <CustomInput {...text('phone')} keyboardType="phone-pad" placeholder="Phone Number" />
        <CustomInput {...text('relation')} placeholder="Relationship" />
      </FormSection>
    </FormPage>
  );
}
