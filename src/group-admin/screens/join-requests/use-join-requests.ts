import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ERole } from '@/foundation/enums';
import { doubtAbout, isGone } from '@/foundation/http/failure';
import { type PagedList, readPage } from '@/foundation/http/paged-list';
import { SessionEnded } from '@/foundation/http/session';
import { writeOnce } from '@/foundation/http/write-once';
import type { Routes } from '@/foundation/navigation/routes';
import { handleAlert } from '@/foundation/reporting/alert';
import { noteFailure } from '@/foundation/reporting/faults';
import { useAppSelector } from '@/foundation/store/hooks';
import { ownMembersIn } from '@/groups/membership';
import { myGroupsOf } from '@/groups/selectors';
import { GroupService } from '@/groups/service';
import type { MemberInfo } from '@/members/records';
import { sayAloud } from '@/platform/say-aloud';
import { useAct } from '@/ui/form/use-act';
import type { ListOnShow } from '@/ui/lists/use-paged-list';
import { useNewest } from '@/ui/page/use-newest';
import { usePageData } from '@/ui/page/use-page-data';
import { profileOf } from '@/user/selectors';

export type Decision = 'accept' | 'reject';

const findAdmin = (members?: MemberInfo[]) => members?.find(({ roles }) => roles.includes(ERole.Admin));

/** As which of the user's members the user decides. The list of the user's groups mostly knows it, else it is read. */
function useAdmin(groupId?: number) {
  const userId = useAppSelector(profileOf)?.id;
  const listed = useAppSelector((state) => findAdmin(myGroupsOf(state)?.find(({ id }) => id === groupId)?.members));
  const read = usePageData(!listed && groupId && userId ? { groupId, userId } : undefined, async (who) =>
    findAdmin(await ownMembersIn(who.groupId, who.userId)),
  );
  return { admin: listed ?? read.value, hasFailed: read.phase === 'failed', reload: read.reload };
}

type Outcome = 'member' | 'closed';

const OUTCOMES: Record<Outcome, (name: string) => string> = {
  member: (name) => `${name} is already a member of this group.`,
  closed: (name) => `The request of ${name} is no longer open.`,
};

/** What has become of a request that is no longer open, such as one that another admin has accepted. */
async function readOutcome(groupId: number, { id, fullName }: MemberInfo): Promise<Outcome | undefined> {
  const isAmong = (list: PagedList<MemberInfo>) => list.items.some((member) => member.id === id);
  if (isAmong(await readPage(() => GroupService.getJoinRequestsForGroup(groupId)))) return undefined;
  // A member of the club can be read through any of its groups, so only the list tells who is in this one.
  const namesakes = await readPage(() => GroupService.getMembersByGroupId({ groupId, page: 1, search: fullName }));
  return isAmong(namesakes) ? 'member' : 'closed';
}

/** A group's join requests, and accepting or rejecting them. `leave` closes the screen. */
export function useJoinRequests(
  { groupId, joinRequests = [], setJoinRequests }: Routes['JoinRequests'],
  leave: () => void,
) {
  const act = useAct();
  const begin = useNewest();
  const { admin, ...adminRead } = useAdmin(groupId);
  const [requests, setRequests] = useState(joinRequests);
  const [phase, setPhase] = useState<ListOnShow<MemberInfo>['phase']>('loading');
  const [isGroupGone, setGroupGone] = useState(false);
  const [underWay, setUnderWay] = useState<Record<number, Decision | undefined>>({});
  // Decisions and reloads overlap, so each response is applied to the latest list, which this ref holds.
  const latest = useRef({ requests, deciding: new Set<number>(), decided: new Set<number>() }).current;

  const show = (list: MemberInfo[]) => {
    latest.requests = list.filter(({ id }) => !latest.decided.has(id));
    setRequests(latest.requests);
    setJoinRequests?.(latest.requests);
  };

  const read = async () => {
    if (!groupId) return setPhase('failed');
    const isNewest = begin();
    setPhase('loading');
    try {
      const { items } = await readPage(() => GroupService.getJoinRequestsForGroup(groupId));
      if (!isNewest()) return;
      show(items);
      setPhase('ready');
    } catch (error) {
      noteFailure(error);
      if (!isNewest() || error instanceof SessionEnded) return;
      setPhase('failed');
      setGroupGone(isGone(error));
      if (isGone(error)) show([]);
      else handleAlert('Error in fetching join requests. Please try again later.');
    }
  };

  const decide = async (member: MemberInfo, decision: Decision) => {
    const memberId = member.id;
    const adminId = admin?.id;
    if (!adminId || latest.deciding.has(memberId)) return;
    const wanted = decision === 'accept' ? 'member' : 'closed';
    /** Set when somebody else was faster. */
    let found: Outcome | undefined;
    const send = async () => {
      // Rejecting removes the member, also one whom another admin has accepted meanwhile.
      found = await readOutcome(groupId, member);
      if (found) return;
      const outcome = await writeOnce<Outcome>({
        send: async () => {
          if (decision === 'accept') await GroupService.acceptMember(groupId, memberId, adminId);
          else await GroupService.removeMember(groupId, memberId);
          return wanted;
        },
        find: () => readOutcome(groupId, member),
        whether: `the request was ${decision}ed`,
        what: { groupId, memberId, decision },
      });
      if (outcome !== wanted) found = outcome;
    };
    const onFailure = (error: unknown) =>
      handleAlert(doubtAbout(error) ?? `Could not ${decision} member. Please try again later.`);

    latest.deciding.add(memberId);
    setUnderWay((marks) => ({ ...marks, [memberId]: decision }));
    const isDone = await act(send, { item: memberId, onFailure });
    latest.deciding.delete(memberId);
    setUnderWay((marks) => ({ ...marks, [memberId]: undefined }));
    if (!isDone) return;

    latest.decided.add(memberId);
    show(latest.requests);
    if (found) handleAlert(OUTCOMES[found](member.fullName));
    else sayAloud(`${member.fullName} was ${decision}ed.`);
    if (found || decision === 'reject') void read();
    else if (latest.requests.length === 0) leave();
  };

  const onOpen = useEffectEvent(read);
  useEffect(() => void onOpen(), []);

  return { requests, phase, isGroupGone, mayDecide: Boolean(admin), adminRead, underWay, read, decide };
}
