// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { act, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { registerNotificationsAction, SignInEmailRequest, SignOutRequest } from '@/auth/actions';
import { ESubscriberType, EUserSetting } from '@/foundation/enums';
import { checkIfDeviceTokenExpired } from '@/foundation/storage/push-device';
import { checkAPIPushNotificationAsyncStorage, checkChatPermissionAsyncStorage } from '@/foundation/storage/switches';
import { allHeard } from '@/foundation/testing/under-way';
import { pushMessages } from '@/platform/push-messages';
import { isEnabled, open, openAppAs, press, resetTestData, standsOn } from '@/shell/testing/open-app';
import { SubscriptionService } from '../../service';
import { playersPhone, returnToApp } from '../../testing/phone';
import { showsOn } from '../../testing/switches';

const { General, Board, Chat, GroupAndEvent } = EUserSetting;
const PUSH = 'Push Notifications';
const EMAIL = 'Email Notifications';
const CATEGORIES = ['My activities', 'Group updates', 'Community updates', 'Chat notifications'];
/**
 * Reads have something after `setting/`, whereas the write's path ends with `setting`, hence the
 * `$` in the other pattern.
 */
const READ = /GET .*\/setting\//;
const WRITE = /PUT .*\/setting$/;
const FAILED = 'The request cannot be completed at this time. Please try again later';

beforeEach(resetTestData);

/** `prepare` runs when the start has registered the phone with the chat. */
async function openSettings(prepare?: () => unknown) {
  const app = await openAppAs('player');
  // Registration at the start runs in the background. Waiting for its result keeps a failure or
  // mock set up by `prepare` from hitting the start instead of the screen.
  await waitFor(async () => expect(await checkChatPermissionAsyncStorage(2)).toBe('on'));
  await prepare?.();
  await open('NotificationSettings');
  return app;
}

async function saveAndLeave() {
  await press('Save');
  await standsOn('HomeScreen');
}

test('push goes off at the back end and in the chat, and registering the phone again leaves it so', async () => {
  const phone = await playersPhone({ isEmailUnsubscribed: true });
  const { store } = await openSettings();
  await showsOn(PUSH, ...CATEGORIES);
  await press(PUSH);
  // Without names this expects no switch to be on. The e-mail switch was off from the beginning,
  // and the category rows are hidden while push is off.
  await showsOn();
  await saveAndLeave();

  // All four categories are still sent although push is off, because turning push off changes only
  // its own switch. The order is that of `CATEGORIES` in switches.ts.
  const off = { state: false, settings: [General, Board, Chat, GroupAndEvent], isEmailUnsubscribed: true };
  expect(phone.stored()).toEqual({ ...off, getsChat: false });
  expect(store.getState().auth.userSetting).toMatchObject(off);
  expect([await checkChatPermissionAsyncStorage(2), await checkAPIPushNotificationAsyncStorage()]).toEqual([
    'off',
    'off',
  ]);

  // Registers the phone a second time, which must not bring back a `state` of true or the chat's
  // messages.
  act(() => void store.dispatch(registerNotificationsAction()));
  await waitFor(async () => expect(await checkIfDeviceTokenExpired(2, 'phone')).toBe(false));
  expect(phone.stored()).toEqual({ ...off, getsChat: false });
});

test('push comes on with every category and the recommendations; a category can stay off', async () => {
  const phone = await playersPhone({ state: false });
  // Starts switched off, so that the save has something to turn on: false or a `recommendationsOn`
  // of true gives true.
  const wanted = { userId: 2, subscribers: [ESubscriberType.GroupAdmins], topics: [], state: false };
  const world = await testServer.world();
  world.subscriptions.push(wanted);
  const reading = vi.spyOn(SubscriptionService, 'getSubscription');
  await openSettings();
  await showsOn(EMAIL);
  // The save sends the subscription only if it has been loaded by then, so its reading has to
  // finish before the edit.
  await act(() => reading.mock.results[0]?.value);
  await press(PUSH);
  await showsOn(PUSH, ...CATEGORIES, EMAIL);
  await press('Chat notifications');
  await saveAndLeave();
  // Turning push on sets all four categories, and the one press after it takes Chat out again,
  // which leaves three in the list.
  expect(phone.stored()).toMatchObject({ state: true, settings: [General, Board, GroupAndEvent], getsChat: false });
  expect(world.subscriptions).toEqual([{ ...wanted, state: true }]);
});

test('only an edit enables saving and makes going back ask first', async () => {
  await playersPhone({ settings: [Board] });
  await openSettings();
  await showsOn(PUSH, 'Community updates', EMAIL);
  // Loading the setting is no edit, so the button is still disabled here.
  expect(screen.getByRole('button', { name: 'Save' }).getAttribute('aria-disabled')).toBe('true');
  await press('Back');
  await standsOn('HomeScreen');

  await open('NotificationSettings');
  await press('Group updates');
  await press('Back');
  // Cancelling the question keeps both the screen and the edit; only "Discard" leaves.
  await press('Cancel');
  await showsOn(PUSH, 'Group updates', 'Community updates', EMAIL);
  await press('Back');
  await press('Discard');
  await standsOn('HomeScreen');
  expect(testServer.calls(WRITE)).toEqual([]);
});

test('an edit outlasts a look at another app, unless the setting has changed there', async () => {
  const phone = await playersPhone({ settings: [Board] });
  await openSettings();
  await press('Group updates');
  // Counted before the return, so that exactly one further read can be told from those made on
  // opening.
  const read = testServer.calls(READ).length;
  await returnToApp();
  await waitFor(() => expect(testServer.calls(READ)).toHaveLength(read + 1));
  // The request alone proves nothing, since an edit could be overwritten only when its answer is
  // applied.
  await act(allHeard);
  await showsOn(PUSH, 'Group updates', 'Community updates', EMAIL);

  // Now the stored setting differs from the one last loaded, so the loaded values replace the
  // switches: the unsaved "Group updates" goes off, and so does e-mail.
  phone.optOutOfEmail();
  await returnToApp();
  await showsOn(PUSH, 'Community updates');
});

test.each([
  ['the back end refuses', () => testServer.fail(WRITE, 503), 'ERROR [503]'],
  ['does not arrive', () => testServer.cut(WRITE, 2), /^We got no answer/],
  [
    'the chat service refuses',
    () => testServer.fail(/DELETE .*\/devices/, 503),
    /Chat notifications could not be changed/,
  ],
])('a save that %s is told, and can be repeated', async (_what, disturb, told) => {
  // The disturbance is set up after the start and meets only the save. The test does not lift it,
  // so it must have run out before the second save.
  const phone = await playersPhone();
  await openSettings(disturb);
  await press(PUSH);
  await press('Save');
  await screen.findByText(told);
  await press('Ok');
  await showsOn(EMAIL);
  // After a failed save the phone's own note about the chat still says "on"; the choice is not
  // noted ahead of its success.
  expect(await checkChatPermissionAsyncStorage(2)).toBe('on');
  await saveAndLeave();
  expect(phone.stored()).toMatchObject({ state: false, getsChat: false });
});

test('the e-mail switch saves at once, and nothing but itself', async () => {
  const phone = await playersPhone({ settings: [Board] });
  await openSettings();
  // This edit waits for "Save". The e-mail write sends the loaded setting and not the switches, so
  // the stored `state` stays true.
  await press(PUSH);
  await press(EMAIL);
  await waitFor(() =>
    expect(phone.stored()).toMatchObject({ state: true, settings: [Board], isEmailUnsubscribed: true }),
  );
  // The unsaved push edit also survives the e-mail write: both switches are off on the screen.
  await showsOn();
});

test('the e-mail switch goes back when it was not saved, but not when only the second look failed', async () => {
  const phone = await playersPhone({ state: false });
  await openSettings(() => testServer.fail(WRITE));
  await press(EMAIL);
  await screen.findByText(FAILED);
  await press('Ok');
  await showsOn(EMAIL);

  // The write will succeed and only the reading after it fails, so the switch has to stay where
  // the user put it.
  testServer.fail(READ);
  await press(EMAIL);
  // The switch is locked while writing, so its release marks the end of the write and of the
  // reading after it.
  await waitFor(() => expect(screen.getByRole<HTMLInputElement>('switch', { name: EMAIL }).disabled).toBe(false));
  await showsOn();
  expect(phone.stored().isEmailUnsubscribed).toBe(true);
});

test('a phone that the back end does not know is registered, and shows what it then holds', async () => {
  const phone = await playersPhone(null);
  phone.optOutOfEmail();
  await openSettings();
  // E-mail is missing from the list because of the opt-out made above.
  await showsOn(PUSH, ...CATEGORIES);
});

test('a setting that cannot be read shows no switch until another try succeeds', async () => {
  // An empty list with push on is a valid setting: it shows the push switch on and no category.
  await playersPhone({ settings: [] });
  await openSettings(() => testServer.fail(READ));
  await screen.findByText(FAILED);
  expect(screen.queryByRole('switch')).toBeNull();
  await press('Try again');
  await showsOn(PUSH, EMAIL);
});

test('a phone without a push token says why, and shows the page', async () => {
  await playersPhone();
  // The start needs the token too, so it is taken away only after the registration.
  await openSettings(() => vi.mocked(pushMessages.getToken).mockRejectedValue(new Error('No service')));
  await screen.findByText('No service');
  await press('OK');
  await showsOn(EMAIL);
  // No setting was loaded without a token. The e-mail switch then shows its default, on, but is
  // locked, as there is nothing complete to send.
  expect(isEnabled(EMAIL)).toBe(false);
});

test('without the permission push leads to the system’s settings, and the return reads the setting', async () => {
  const phone = await playersPhone({ settings: [Chat] });
  phone.permission = 0;
  await openSettings();
  await press(PUSH);
  await screen.findByText('You need to grant the permission for notifications in your Device Settings');
  await press('Go to Settings');
  await showsOn(EMAIL);

  // The stored setting is the same as before, but the permission is not. That difference alone
  // makes the reload apply the push switches, here with Chat only.
  phone.permission = 1;
  await returnToApp();
  await showsOn(PUSH, 'Chat notifications', EMAIL);
});

test('who refuses push messages still sees and changes the choice about e-mails, and leaves without a question', async () => {
  const phone = await playersPhone({ settings: [Board], isEmailUnsubscribed: true });
  phone.permission = 0;
  await openSettings();
  await showsOn();
  await press(EMAIL);
  await showsOn(EMAIL);
  await waitFor(() => expect(phone.stored()).toMatchObject({ settings: [Board], isEmailUnsubscribed: false }));
  // An e-mail change is already saved and does not count as an edit, so nothing asks about
  // discarding.
  await press('Back');
  await standsOn('HomeScreen');
});

test('a "no" to push messages is not followed by the same question until the user turns them on', async () => {
  const phone = await playersPhone({ settings: [Board] });
  phone.permission = 0;
  vi.mocked(pushMessages.canAskForPermission).mockResolvedValue(true);
  // Installed before the app opens, so a question asked during the start would be counted as well.
  const question = vi.spyOn(pushMessages, 'requestPermission').mockResolvedValue(false);
  await openSettings();
  await showsOn(EMAIL);
  await returnToApp();
  await act(allHeard);
  expect(question).toHaveBeenCalledTimes(1);

  // From here on the user says yes, and the permission the phone reports changes with the answer.
  question.mockImplementation(async () => {
    phone.permission = 1;
    return true;
  });
  await press(PUSH);
  await act(allHeard);
  // Android takes its question for another app. Coming back from it leaves what the user has just turned on.
  await returnToApp();
  await act(allHeard);
  // The back end still holds Board alone. The switches stay because neither that setting nor the
  // permission, noted as granted on the press, differs from what the screen knows.
  await showsOn(PUSH, ...CATEGORIES, EMAIL);
});

test('when the system fails to ask for the permission, the chat’s messages go off', async () => {
  const phone = await playersPhone();
  // Mocked after the start, which must first have put the chat on; otherwise "off" below would
  // prove nothing.
  await openSettings(() => {
    vi.mocked(pushMessages.canAskForPermission).mockResolvedValue(true);
    vi.spyOn(pushMessages, 'requestPermission').mockRejectedValue(new Error('Refused'));
  });
  await screen.findByText('Notification Permission');
  // Turning push off is not awaited by the loading of the page, so the result may come after the
  // popup.
  await waitFor(async () => expect(await checkChatPermissionAsyncStorage(2)).toBe('off'));
  expect(phone.stored().getsChat).toBe(false);
});

test.each([
  ['every kind of message', Object.values(EUserSetting)],
  ['none', []],
])(
  'each user of a shared phone keeps their own choice about the chat, where a new phone lists %s',
  async (_, settings) => {
    const phone = await playersPhone();
    // A second user's record for the same token. Its list is full in one case and empty in the
    // other, yet the expectations below are the same for both.
    (await testServer.world()).devices.push({ userId: 1, token: 'phone', state: true, settings });
    const { store } = await openSettings();
    await press('Chat notifications');
    await saveAndLeave();

    // Starts the count of calls afresh, so that the number at the end covers only the sign-ins of
    // the loop.
    testServer.clear();
    for (const [name, getsChat] of [
      ['organiser', true],
      ['player', false],
      ['organiser', true],
    ] as const) {
      await act(async () => store.dispatch(SignOutRequest()));
      await act(allHeard);
      // Signing out stops the chat's messages for whoever was signed in, so the next user starts
      // from off.
      expect(phone.stored().getsChat).toBe(false);
      await act(async () =>
        store.dispatch(SignInEmailRequest({ email: `${name}@quorvel.test`, password: 'quorvel1' })),
      );
      await act(allHeard);
      await act(async () => store.dispatch(registerNotificationsAction()));
      await act(allHeard);
      expect(phone.stored().getsChat).toBe(getsChat);
    }
    // One registration for each of the organiser's two turns, and none for the player, who had
    // turned the chat off.
    expect(testServer.calls(/POST .*\/devices/)).toHaveLength(2);
  },
);
