/*
 * Loads one contact, lets the user change it, and offers to delete it. The outer component waits
 * for the group id and the contact. The inner form starts from what was loaded, but `save` reads
 * the contact once more and merges the user's changes into that newer state before it sends
 * anything. Saving and deleting both choose between an admin's call and a user's call by the
 * acting member.
 */
import { useAsk } from '@/foundation/flows/ask';
import { required } from '@/foundation/http/required';
import { sendAgain } from '@/foundation/http/send-again';
import { mergeChanges } from '@/foundation/merge';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { goBack } from '@/foundation/navigation/service';
import { deleteMemberuserByAdminAction, deleteMemberuserBySelfAction } from '@/groups/actions';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { useConfirm } from '@/ui/form/use-confirm';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { Page } from '@/ui/page/Page';
import { usePageData } from '@/ui/page/use-page-data';
import { InputViewer } from '../../components/fields';
import { FormPage, FormSection } from '../../components/form-layout';
import { useActingMember } from '../../hooks/use-acting-member';
import { useShowFailure } from '../../hooks/use-show-message';
import type { MemberUserInfo } from '../../records';
import { MemberService } from '../../service';
import { deleteQuestion } from '../../texts/messages';
import { trimmed } from '../../trimmed';
import { availableSubmit, type ContactDraft, draftOf, errorsOfChanged } from './contact-draft';

type Props = ScreenProps<'EditGuardianParent'>;

/**
 * Shared by the page's first load and by `save`, so both insist on an answer in the same way. The
 * parameter types are taken from the service method and follow it when it changes.
 */
const readContact = async (...ids: Parameters<typeof MemberService.getMemberuserByAdmin>) =>
  required(await MemberService.getMemberuserByAdmin(...ids));

/** Changes or deletes one contact of a member: for admins, and for the user behind the member. */
export default function EditGuardianParentContainer({ navigation, route }: Props) {
  const { memberId, memberuserId } = route.params;
  const groupId = useActingMember()?.group.id;
  // Until the group id is known there is no query to load by. `reloadIf` declines each time, and
  // newer values come in through `save`, which reads the contact itself.
  const contact = usePageData(
    groupId ? { groupId, memberId, memberuserId } : undefined,
    (query) => readContact(query.groupId, query.memberId, query.memberuserId),
    { reloadIf: () => false },
  );
  return (
    <Page data={contact}>
      {(loaded) => <ContactForm contact={loaded} memberId={memberId} navigation={navigation} />}
    </Page>
  );
}

interface ContactFormProps extends Pick<Props, 'navigation'> {
  memberId: number;
  contact: MemberUserInfo;
}

/**
 * A component of its own because `useForm` takes its start values from the contact, and a hook
 * cannot be put off until the data is there.
 */
function ContactForm({ navigation, memberId, contact }: ContactFormProps) {
  const acting = useActingMember();
  const ask = useAsk();
  const confirm = useConfirm();
  const showFailure = useShowFailure();
  // Name and address of somebody with an account are those of the account.
  const isEditable = !contact.userId;

  // `found` is what the form started from and `edited` is what it holds now. Both are needed to
  // tell a change by the user from one made elsewhere in the meantime.
  async function save(edited: ContactDraft, found: ContactDraft) {
    const { group, userId, actorId, isAdmin } = required(acting);
    const current = await readContact(group.id, memberId, contact.id);
    // If the user alters only the phone while the stored relation goes from "Aunt" to "Mother",
    // the new relation stays. Both sides of the comparison are trimmed, so that spaces around a
    // stored value do not pass for a change.
    const merged = mergeChanges({ found: trimmed(found), edited: trimmed(edited), current: draftOf(current) });
    const { phone, relation, ...who } = merged;
    // An emptied phone or relation goes out as null, not as an empty string: "" becomes null,
    // "555" stays "555". The form has no input for `isPrimary`, so it is carried over from the
    // fresh read.
    const body = { ...who, phone: phone || null, relation: relation || null, isPrimary: current.isPrimary };
    required(
      await (isAdmin
        ? MemberService.updateMemberuserByAdmin(group.id, memberId, contact.id, { ...body, adminId: actorId })
        : MemberService.updateMemberuserByUser(userId, group.id, memberId, contact.id, body)),
    );
  }

  // Runs once the user has confirmed. The two actions name the acting person differently: the
  // admin's takes `actorId` last, the user's takes `userId` first.
  function remove() {
    const { group, userId, actorId, isAdmin } = required(acting);
    return isAdmin
      ? ask(deleteMemberuserByAdminAction(group.id, memberId, contact.id, actorId))
      : ask(deleteMemberuserBySelfAction(userId, group.id, memberId, contact.id));
  }

  // With an account behind the contact, names and address are only shown. They go unchecked then,
  // since the user could not correct an error in them here.
  const { values, text, submit } = useForm({
    start: draftOf(contact),
    check: isEditable ? errorsOfChanged : undefined,
    // The whole of `save` is wrapped, not just the update, so a further attempt also reads and
    // merges afresh.
    send: (edited, found) => sendAgain(() => save(edited, found)),
    withSpinner: true,
    onSent: goBack,
    onFailure: showFailure('Failed updating guardian information, please try again', { headerText: 'Failed' }),
  });
  useHeaderButton(navigation, submit, { disabled: !availableSubmit(values, draftOf(contact)) });

  // While the field is empty its title is empty too, and the placeholder alone names it. With a
  // value in it, "First Name" becomes the title "First Name*".
  const nameInput = (name: 'firstName' | 'lastName', label: string) => (
    <CustomInput {...text(name)} maxLength={40} placeholder={label} title={values[name] ? `${label}*` : ''} />
  );
  return (
    <FormPage>
      <FormSection>
        {isEditable ? (
          <>
            {nameInput('firstName', 'First Name')}
            {nameInput('lastName', 'Last Name')}
            <CustomInput {...text('email')} placeholder="Email Address" type="email" />
          </>
        ) : (
          <>
            <InputViewer title="First Name*" value={values.firstName} />
            <InputViewer title="Last Name*" value={values.lastName} />
            <InputViewer title="Email*" value={values.email} />
          </>
        )}
        <CustomInput {...text('phone')} dynamicHeader keyboardType="phone-pad" placeholder="Phone Number" />
        <CustomInput {...text('relation')} dynamicHeader placeholder="Relationship" />
      </FormSection>
      <FormSection>
        <OutlineButton
          disabled={contact.isPrimary}
          onPress={() => confirm({ ...deleteQuestion(contact), act: remove, withSpinner: false })}
          outLineColor={contact.isPrimary ? 'gray6' : undefined}
          size="large"
          text="Delete this family/guardian member"
        />
      </FormSection>
    </FormPage>
  );
}
