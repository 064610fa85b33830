/*
 * Turns a path inside the app into an opened screen. The path is split at its slashes, its first
 * word picks a case, and boards, dashboards and payments pass the remaining segments to a helper
 * of their own. Ids taken from the path go through `withId`, so a segment that is not a positive
 * integer opens nothing, and neither does an unknown word.
 */
import { EDeepLinkTypes } from '@/foundation/enums';
import { fromOutside, inTurn } from '@/foundation/navigation/drafts';
import { open, openInTab } from '@/foundation/navigation/on-top';
import { push } from '@/foundation/navigation/service';
import { quietly } from '@/foundation/storage/quietly';
import { afterPause } from '@/foundation/time/pause';
import { GroupService } from '@/groups/service';
import { withId } from './ids';

/** Opens the screen for an in-app path such as "/events/12", chosen by the path's first segment. */
export function parseDeepLinkingURL(path: string): void {
  // The path comes from outside the app, so it may not be a string at run time.
  if (typeof path === 'string') fromOutside(() => openPath(path));
}

function openPath(path: string) {
  // The path starts with a slash, so the first element is empty and is skipped: "/events/12" gives
  // the word "events" and the rest ["12"].
  const [, word, ...rest] = path.split('/');
  switch (word) {
    case EDeepLinkTypes.Users:
      return withId(rest[0], (userId) => push('ViewPlayerInfo', { userId }));
    case EDeepLinkTypes.User:
    case EDeepLinkTypes.EditProfile:
      return push('EditProfile');
    case EDeepLinkTypes.Groups:
      return withId(rest[0], (groupId) => push('GroupPage', { groupId }));
    case EDeepLinkTypes.Events:
    case EDeepLinkTypes.PickupGames:
    case EDeepLinkTypes.Tryouts:
    case EDeepLinkTypes.Clinics:
    case EDeepLinkTypes.Camps:
      return withId(rest[0], (id) => push('EventPage', { eventInfo: { id } }));
    case EDeepLinkTypes.Board:
      return openBoard(rest);
    case EDeepLinkTypes.Dashboard:
      return withId(rest[0], (groupId) => openDashboard(groupId, rest));
    case EDeepLinkTypes.Payment:
      return openPayments(rest);
  }
}

/** "/boards/5/posts/31" or "/boards/5/create" */
function openBoard([board, page, post]: string[]) {
  // A post needs both ids, so the two checks are nested. To create one, the board segment must be
  // there, but it is not passed on.
  if (page === 'posts') withId(board, (boardId) => withId(post, (postId) => push('PostDetail', { boardId, postId })));
  else if (page === 'create' && board) push('CreatePost');
}

/** "/dashboard/8/discussions/4" */
function openDashboard(groupId: number, [, section, discussion]: string[]) {
  // The rest still begins with the group id, as in ["8", "discussions", "4"], so the section is
  // its second element.
  switch (section) {
    case 'pending-request':
      return open('JoinRequests', { groupId });
    case 'members':
      return openMembers(groupId);
    case 'schedules':
      return open('GroupSchedule', { info: { id: groupId } });
    case 'discussions':
      return withId(discussion, (discussionId) => open('Discussion', { groupInfo: { id: groupId }, discussionId }));
    case 'settings':
      void openSettings(groupId);
  }
}

async function openSettings(groupId: number) {
  // The settings screen is given the whole group rather than its id, so it opens after the group
  // has loaded, and not at all without one.
  const info = await quietly(GroupService.getGroupById(groupId));
  if (info) open('EditGroupInfo', { info });
}

const STEP_MS = 1000;

/** Opens the group's home first, so that Back leads from the members to their group. */
function openMembers(groupId: number) {
  afterPause(STEP_MS, () => {
    openInTab('MyGroups', 'GroupHome', { groupId });
    // The second pause starts when the first is over: the group opens after 1000 ms, its members
    // after 2000 ms.
    inTurn(() => afterPause(STEP_MS, () => open('ManageGroupMembers', { currentGroup: { id: groupId } })));
  });
}

/** "/payments/received/all/12" */
function openPayments([kind, , event]: string[]) {
  // The segment between the kind and the event, such as "all", is ignored. "paid" and "payout"
  // need nothing after them.
  switch (kind) {
    case 'received':
      return withId(event, (eventId) => push('EventTransactions', { eventId }));
    case 'paid':
      return push('TransactionHistory', { chosen: 'paid' });
    case 'payout':
      return push('PayoutAccount');
  }
}
