/*
 * Lets an admin tick people of the event's group and sends each of them an invitation when the
 * header button is pressed. The answers already given to the event are read first, because they
 * decide which rows are locked. Sending works through the ticked ids in batches and records each
 * success in `invitedHere`, which locks those rows as well. The screen closes only after every
 * batch has gone through; a failure keeps it open with the choice intact.
 */
import { useState } from 'react';
import { Pressable } from 'react-native';
import { openGlobalFailModal } from '@/foundation/common/actions';
import { EMemberStatus, ERSVPStatus } from '@/foundation/enums';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { useAppDispatch } from '@/foundation/store/hooks';
import type { MemberInfo } from '@/members/records';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import CheckBox from '@/ui/marks/CheckBox';
import { FailedNotice, GoneNotice } from '@/ui/page/Notice';
import { usePageData } from '@/ui/page/use-page-data';
import { answerForMember, readAnswers } from '../../shared/admin-answers';
import { EVENT_GONE } from '../../shared/event-data';
import { GroupPeople } from './GroupPeople';
import { UserItem } from './UserItem';

const NOT_INVITED = { headerText: 'Error', text: 'There was an error inviting members. Please try again later.' };

/** The back end takes one invitation a call, and whole teams are invited. */
const SENT_AT_ONCE = 5;

/** Invites members to a private event. An invitation is an RSVP with the status "Waiting". */
export default function InviteMembersContainer({ navigation, route }: ScreenProps<'InviteMembers'>) {
  const { event } = route.params;
  const dispatch = useAppDispatch();
  const { value: answers, phase, isGone, reload } = usePageData(event.id, readAnswers);
  const [invitedHere, setInvitedHere] = useState<number[]>([]);
  // Any existing answer counts, whatever its status, so a member who has declined is locked too.
  // `invitedHere` adds those invited since the answers were read.
  const isInvited = (id: number) => invitedHere.includes(id) || (answers ?? []).some(({ member }) => member?.id === id);

  const form = useForm({
    start: { chosen: [] as number[] },
    withSpinner: true,
    // A retry after a failure skips the members who were already invited.
    send: async ({ chosen }) => {
      const invite = async (memberId: number) => {
        await answerForMember(event, memberId, ERSVPStatus.Waiting);
        // Recorded only once the call has succeeded, so a failed member stays open for the next
        // try.
        setInvitedHere((ids) => [...ids, memberId]);
      };
      const left = chosen.filter((id) => !isInvited(id));
      while (left.length > 0) {
        // `splice` takes the batch out of `left`, which is what ends the loop: 12 members go out
        // as 5, 5 and 2. `allSettled` waits for the whole batch, so no call is still running when
        // an error is thrown and a retry becomes possible.
        const ends = await Promise.allSettled(left.splice(0, SENT_AT_ONCE).map(invite));
        // The first failure of a batch ends the sending, and later batches are not started.
        for (const end of ends) if (end.status === 'rejected') throw end.reason;
      }
    },
    onSent: () => {
      // If the user has moved to another screen during the sending, going back would close the
      // wrong one.
      if (navigation.isFocused()) navigation.goBack();
    },
    onFailure: (error) => dispatch(openGlobalFailModal(error, NOT_INVITED)),
  });
  useHeaderButton(navigation, form.submit, { disabled: isGone });

  function renderRow(member: MemberInfo) {
    const { chosen } = form.values;
    // A locked row is drawn as ticked but is not necessarily part of `chosen`.
    const isLocked = isInvited(member.id);
    const isChosen = chosen.includes(member.id);
    return (
      <Pressable
        aria-checked={isLocked || isChosen}
        aria-label={member.fullName}
        // Nobody is invited twice, so the choice waits until the answers are known.
        disabled={isLocked || !answers}
        onPress={() => form.set('chosen', isChosen ? chosen.filter((id) => id !== member.id) : [...chosen, member.id])}
        role="checkbox"
      >
        <UserItem action={<CheckBox disabled={isLocked} value={isChosen} />} member={member} />
      </Pressable>
    );
  }

  if (isGone) return <GoneNotice text={EVENT_GONE} />;
  return (
    <>
      {phase === 'failed' && !answers ? (
        <FailedNotice isRow retry={reload} text="The invitations could not be loaded." />
      ) : null}
      <GroupPeople
        groupId={event.group.id}
        listsAdmin={({ status }) => status !== EMemberStatus.Invited}
        listsMember={({ userId }) => Boolean(userId)}
        renderRow={renderRow}
      />
    </>
  );
}
