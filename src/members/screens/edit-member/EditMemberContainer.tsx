/*
 * Lets a member's names, details, roles, subgroups and contacts be changed, and the member be
 * removed. useMemberEditor supplies the member, the form and the removal, while the acting member
 * decides which parts appear and whether saving is possible. Names, details and roles go through
 * the form and the header button. Subgroups and contacts are handled on screens opened from here.
 */
import { useRef } from 'react';
import { Pressable, type ScrollView as ScrollHandle, StyleSheet } from 'react-native';
import { EMemberStatus } from '@/foundation/enums';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { RightArrow } from '@/ui/icons/named-icons';
import { CustomPicker } from '@/ui/inputs/CustomPicker';
import { GoneNotice } from '@/ui/page/Notice';
import { PagePart } from '@/ui/page/PagePart';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { AddContactButton } from '../../components/AddButton';
import { ContactName } from '../../components/ContactName';
import { NameForm } from '../../components/fields';
import { FormPage, FormSection } from '../../components/form-layout';
import { type ActingMember, useActingMember } from '../../hooks/use-acting-member';
import { useShowMessage } from '../../hooks/use-show-message';
import { useMemberGroups } from '../../hooks/use-subgroups';
import { subgroupNamesOf } from '../../member-facts';
import type { MemberSubgroupInfo, MemberUserInfo } from '../../records';
import { DetailForm } from './DetailForm';
import { availableSubmit } from './member-draft';
import { useMemberEditor } from './use-member-editor';

/** Changes a member or takes it out of the group: for admins, and for the user behind the member. */
export default function EditMemberContainer({ navigation, route }: ScreenProps<'EditMember'>) {
  const inSelectedGroup = useActingMember();
  // Another tab may select another group meanwhile. The rights in the other group don't count here.
  const acting = inSelectedGroup?.group.id === route.params.member.groupId ? inSelectedGroup : undefined;
  // From here on the member returned by the hook is used, not the one in the route params. It
  // supplies the contacts and is the record that the draft is compared with.
  const { member, form, askToRemove } = useMemberEditor(route.params.member, acting);
  const memberId = member.id;
  // Compares user ids and not member ids, since one user may stand behind several members, such as
  // their children.
  const isOwn = member.userId === acting?.userId;
  /** An admin may have lost that role meanwhile. What was typed stays to be seen. */
  const mayChange = !acting || acting.isAdmin || isOwn;
  const page = useRef<ScrollHandle>(null);
  // The submit isn't awaited, so the scroll happens without waiting for a request.
  const save = () => {
    void form.submit();
    // Only a name can be wrong, and the names may be out of sight.
    if (!form.isValid) page.current?.scrollTo({ y: 0 });
  };
  // Enabled only while the draft holds something to save. If the acting member is undefined,
  // mayChange is true and the draft alone decides.
  useHeaderButton(navigation, save, { disabled: !mayChange || !availableSubmit(form.values, member) });

  // The parts for admins ask for acting?.isAdmin, so they stay hidden while the acting member is
  // undefined, even though mayChange is true then. Adding a contact needs an enabled member as
  // well as the right to change it.
  return (
    <FormPage scrollRef={page}>
      <FormSection>
        <NameForm firstName={form.text('firstName')} lastName={form.text('lastName')} />
      </FormSection>
      {acting?.isAdmin ? (
        <>
          <SettingsSeperator />
          <FormSection title="Subgroup">
            <SubgroupField acting={acting} memberId={memberId} />
          </FormSection>
        </>
      ) : null}
      <SettingsSeperator />
      <FormSection title="Contact Information">
        {member.memberUsers?.map((contact) => (
          <ContactItem
            contact={contact}
            key={contact.id}
            onEdit={({ id }) => navigate('EditGuardianParent', { memberId, memberuserId: id })}
          />
        ))}
        {mayChange && member.status === EMemberStatus.Enabled ? (
          <AddContactButton onPress={() => navigate('AddGuardianParent', { memberId })} />
        ) : null}
      </FormSection>
      <SettingsSeperator />
      <DetailForm form={form} isAdmin={acting?.isAdmin ?? false} isOwn={isOwn} />
      {mayChange ? (
        <>
          <SettingsSeperator />
          <FormSection>
            <OutlineButton onPress={askToRemove} size="large" text="Remove this member" />
          </FormSection>
        </>
      ) : null}
    </FormPage>
  );
}

/** The subgroup screen saves its selection itself, independently of this form. */
function SubgroupField({ acting, memberId }: { acting: ActingMember; memberId: number }) {
  const showMessage = useShowMessage();
  const groups = useMemberGroups(acting.group.club.id, memberId);
  // Has to stay below the hooks, because React expects the same hooks in the same order in each
  // render.
  if (groups.isGone) return <GoneNotice />;

  // Gets the list that PagePart has loaded, so it can't run before there is data. Unlike the
  // screen that adds a member, it passes memberId and adminId but no onSubmit, so no selection
  // comes back to this form.
  function navigateToSelectSubgroup(subgroups: MemberSubgroupInfo[]) {
    // Entries with isPrimary don't count as subgroups. The message appears if there are no others,
    // and also for an empty list, as every gives true there. A single entry without isPrimary is
    // enough to open the screen.
    if (subgroups.every(({ isPrimary }) => isPrimary))
      showMessage('This group has no subgroup. Please create subgroup to proceed this step.');
    else navigate('SelectSubgroup', { clubId: acting.group.club.id, memberId, adminId: acting.actorId, subgroups });
  }
  return (
    <PagePart data={groups} isInset what="The subgroups">
      {(known) => (
        <CustomPicker
          iconType="right"
          onPress={() => navigateToSelectSubgroup(known)}
          title="Select Subgroup"
          type="static"
          value={subgroupNamesOf(known).join(', ')}
        />
      )}
    </PagePart>
  );
}

/**
 * The caption falls back to a dash when the relation is missing or an empty string. onEdit gets
 * the whole contact, from which the page takes the id for the route.
 */
const ContactItem = ({ contact, onEdit }: { contact: MemberUserInfo; onEdit: (contact: MemberUserInfo) => void }) => (
  <Pressable accessibilityRole="button" onPress={() => onEdit(contact)} style={styles.contact}>
    <ContactName caption={contact.relation || '-'} contact={contact} />
    <RightArrow />
  </Pressable>
);

const styles = StyleSheet.create({ contact: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 40 } });
