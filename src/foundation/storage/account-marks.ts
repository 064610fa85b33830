import { getIdentity } from '@/foundation/account/identity';
import { STAGE } from '@/foundation/settings';
import { keyValueStore } from '@/platform/key-value-store';
import { quietly } from './quietly';

const signedIn = (sub: string) => ({ key: `key-${sub}-${STAGE}`, mark: `marked-${sub}-${STAGE}` });
const notificationSetting = (sub: string) => `notiSetting-${sub}-${STAGE}`;

/** Marks that the account with this subject id has signed in on this phone. */
export const markHaveSignedIn = (sub: string) => {
  const { key, mark } = signedIn(sub);
  return keyValueStore.set(key, mark);
};

/** @unused */
export const checkHaveSignedIn = async (sub: string) => {
  const { key, mark } = signedIn(sub);
  return (await keyValueStore.get(key)) === mark;
};

/** @unused */
export const clearHaveSignedIn = () => quietly(forAccount((sub) => keyValueStore.remove(signedIn(sub).key)));

/** @unused */
export const setNotificationSettingDone = () =>
  quietly(forAccount((sub) => keyValueStore.set(notificationSetting(sub), 'DONE')));

/** @unused */
export const checkIfNotificationSettingDone = async () =>
  Boolean(await quietly(forAccount((sub) => keyValueStore.get(notificationSetting(sub)))));

/** Does nothing when the back end names no subject for the signed-in account. */
async function forAccount<Result>(act: (sub: string) => Promise<Result>) {
  const sub = (await getIdentity()).find(({ type }) => type === 'sub')?.value;
  return sub ? act(sub) : undefined;
}
