/*
 * Runs flows of the launched app against the test server and checks how each ends for the screen
 * that waits for it. A failure must be told exactly once: by the flow in the global modal, or by
 * the screen that receives the error. Further tests cover signing out during a wait and which
 * caught errors are reported. The server is reset before each test, and each launched app is
 * stopped after its own.
 */
import { testServer } from '@server/testing/server';
import { KICKERS } from '@server/world/groups';
import { memberIdOf } from '@server/world/members';
import { ORGANISER } from '@server/world/people';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { SignOutRequest } from '@/auth/actions';
import * as boards from '@/boards/actions';
import * as chat from '@/chat/actions';
import * as events from '@/events/actions';
import { askFlow } from '@/foundation/flows/ask';
import { NothingToTell } from '@/foundation/flows/outcome';
import { catchReports } from '@/foundation/reporting/testing/provoked';
import { type Action, type Answered, action } from '@/foundation/store/actions';
import * as groups from '@/groups/actions';
import { GroupService } from '@/groups/service';
import * as payments from '@/payments/actions';
import { launchFor } from './testing/running-app';

vi.mock('@/foundation/navigation/service');

const WRITES = /^(POST|PUT|DELETE) /;
/**
 * Shared by the tests below, which replace `GroupService.removeMember` to control how this flow
 * ends.
 */
const removal = action(groups.REMOVE_MEMBER_REQUEST, { groupId: 1, userId: 2 });

async function launch() {
  const { store, stop } = await launchFor('organiser');
  onTestFinished(stop);
  return { store, ask: (request: Action<Answered>) => askFlow(store.dispatch, request) };
}

beforeEach(() => testServer.reset());

const requests: Action<Answered>[] = [
  action(events.CANCEL_EVENT_REQUEST, { eventId: 1, cancelType: 'cancel', groupId: 1, memberId: 1 }),
  action(groups.LEAVE_GROUP_REQUEST, { userId: ORGANISER, groupId: KICKERS, memberId: memberIdOf(KICKERS, ORGANISER) }),
  action(groups.PIN_DISCUSSION_REQUEST, { groupId: 1, discussionId: 1, memberId: 1 }),
  removal,
  action(boards.CONFIRM_DELETE_BOARD_POST_COMMENT_REQUEST, { boardId: 1, postId: 1, commentId: 1 }),
  action(boards.REQUEST_BOARD_REQUEST, { city: 'Fresno', fromSignup: false }),
  action(payments.STRIPE_REMOVE_CARD_REQUEST, { cardId: `card_${ORGANISER}_4242` }),
  action(payments.STRIPE_DEAUTHORIZE_REQUEST),
  action(chat.LEAVE_CHANNEL_REQUEST, { channelId: 'team' }),
];

// Each request runs in a newly launched app, so a modal left by one cannot count for the next.
test.each(requests)('a failed $type is told by the flow or left to the screen, never both', async (request) => {
  const { store, ask } = await launch();
  testServer.fail(WRITES, 500, '', Infinity);
  // Turns the rejection into a value. A flow that succeeded would give something other than an
  // Error and fail the next line.
  const error = await ask(request).catch((error: unknown) => error);
  expect(error).toBeInstanceOf(Error);
  // `NothingToTell` means that the flow has shown the modal itself. With any other error the modal
  // must be hidden, as the screen does the telling.
  expect(store.getState().common.globalModal.visible).toBe(error instanceof NothingToTell);
});

test('a sign-out ends the wait for a flow that itself runs on', async () => {
  const { store, ask } = await launch();
  // This promise never settles, so the flow cannot finish and only the sign-out can end the wait.
  vi.spyOn(GroupService, 'removeMember').mockReturnValueOnce(new Promise(() => {}));
  const asked = ask(removal);
  store.dispatch(SignOutRequest());
  await expect(asked).rejects.toBeInstanceOf(NothingToTell);
});

test('of what a flow catches, a programming error is reported and a failed request is not', async () => {
  const { ask } = await launch();
  const { report } = catchReports();
  // First the failed request, then the programming error: both reject the caller, and the last
  // line tells them apart.
  testServer.fail(WRITES);
  await expect(ask(removal)).rejects.toThrow();
  const slip = new TypeError('no name');
  vi.spyOn(GroupService, 'removeMember').mockRejectedValueOnce(slip);
  await expect(ask(removal)).rejects.toBe(slip);
  // Exactly one report, holding the TypeError: the failed request before it has left none.
  expect(report.mock.calls).toEqual([[slip]]);
});
