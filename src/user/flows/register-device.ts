import { call, select } from 'typed-redux-saga';
import { onlyTheFirst } from '@/foundation/flows/waiting';
import { holdSession } from '@/foundation/http/session';
import { saveDeviceTokenExpiredDate } from '@/foundation/storage/push-device';
import { quietly } from '@/foundation/storage/quietly';
import { pushMessages } from '@/platform/push-messages';
import { REGISTER_DEVICE_REQUEST } from '../actions';
import { profileOf } from '../selectors';
import { UserService } from '../service';
import { askForPushOnce } from '../shared/push/permission';
import { thisDevice } from '../this-device';

/** Asks a new user for the permission to send push messages, and registers the phone for them. */
export const registerDevice = () =>
  onlyTheFirst(REGISTER_DEVICE_REQUEST, function* () {
    const profile = yield* select(profileOf);
    if (profile) yield* call(() => quietly(askAndRegister(profile.id)));
  });

async function askAndRegister(userId: number) {
  const checkSession = holdSession();
  if (!(await askForPushOnce())) return;
  // Whatever the answer was: the user may change it in the phone's settings.
  const token = await pushMessages.getToken();
  checkSession();
  await UserService.putUsersDevice(userId, thisDevice(token));
  // The home screen registers the phone too, unless that has just been done.
  if (token) await saveDeviceTokenExpiredDate(userId, token);
}
