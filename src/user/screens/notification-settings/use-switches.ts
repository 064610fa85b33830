import { useEffect } from 'react';
import { chatClientOf } from '@/chat/selectors';
import { updateDeviceToken } from '@/foundation/common/actions';
import { handleAlert } from '@/foundation/reporting/alert';
import { noteFailure } from '@/foundation/reporting/faults';
import { quietly } from '@/foundation/storage/quietly';
import { storePushChoice } from '@/foundation/storage/switches';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { watchReturn } from '@/platform/foreground';
import { pushMessages } from '@/platform/push-messages';
import { useNewest } from '@/ui/page/use-newest';
import { type PageData, usePageData } from '@/ui/page/use-page-data';
import type { UserSettingInfo } from '../../records';
import { readDeviceSetting, switchChatMessages } from '../../shared/push/device-setting';
import { askForPushOnce, showNativeNotiSettingsPopup } from '../../shared/push/permission';
import { DEFAULT_SWITCHES, type Switches, switchesOf } from './switches';

const GRANTED = 1;

export interface Choices {
  switches: Switches;
  /** The setting as last loaded from the back end. */
  serverSetting?: UserSettingInfo;
  /** Whether the phone may show push messages. */
  isAllowed?: boolean;
  /** A switch that waits for "Save" has changed since the screen opened, even if it was changed back. */
  isEdited: boolean;
}

interface Change {
  toggled?: Partial<Switches>;
  serverSetting?: UserSettingInfo;
  isAllowed?: boolean;
}

const isSame = (one: object, other?: object) => JSON.stringify(one) === JSON.stringify(other);

function changed(before: Choices | undefined, { toggled, ...read }: Change): Choices {
  const switches = { ...(before?.switches ?? DEFAULT_SWITCHES), ...toggled };
  if (!before) return { switches, ...read, isEdited: false };
  // The e-mail switch saves itself.
  const { emailNotificationsOn } = before.switches;
  const isEdited = before.isEdited || !isSame({ ...switches, emailNotificationsOn }, before.switches);
  return { ...before, ...read, switches, isEdited };
}

/**
 * The switches' state. It loads on mount and whenever the app returns to the foreground, perhaps from the system's
 * settings.
 */
export function useSwitches(userId: number | undefined) {
  const dispatch = useAppDispatch();
  const chatClient = useAppSelector(chatClientOf);
  const begin = useNewest();

  const turnPushOff = async (id: number) => {
    await storePushChoice(false);
    await switchChatMessages(chatClient, { userId: id, token: await pushMessages.getToken(), isWanted: false });
  };

  const checkPushPermission = async (id: number): Promise<Change> => {
    const isNewest = begin();
    const permission = await quietly(askForPushOnce().then(pushMessages.getPermission));
    if (permission === undefined) {
      void quietly(turnPushOff(id));
      if (isNewest()) showNativeNotiSettingsPopup('your Device Settings');
      return { toggled: { pushNotificationsOn: false, chatOn: false, groupAndEventOn: false } };
    }
    const isAllowed = permission === GRANTED;

    // A phone has a token even without the permission, and the e-mail switch needs no more.
    const token = await pushMessages.getToken().catch((failure: Error) => {
      noteFailure(failure);
      if (isAllowed && isNewest()) handleAlert('Hello', failure.message);
    });
    if (!token) return { isAllowed };
    const serverSetting = await readDeviceSetting(id, token);
    if (isNewest()) dispatch(updateDeviceToken(token));
    if (!serverSetting) return { isAllowed };
    const { emailNotificationsOn, ...push } = switchesOf(serverSetting);
    return { isAllowed, serverSetting, toggled: { emailNotificationsOn, ...(isAllowed && push) } };
  };

  const data: PageData<Choices> = usePageData(
    userId,
    async (id) => {
      const found = await checkPushPermission(id);
      const before = data.now();
      // The switches may have been edited since, so only another setting changes them.
      const isKnown =
        found.serverSetting &&
        isSame(found.serverSetting, before?.serverSetting) &&
        found.isAllowed === before?.isAllowed;
      return changed(before, isKnown ? {} : found);
    },
    { reloadOn: [] },
  );
  const { reload, change } = data;
  useEffect(() => watchReturn(reload), [reload]);

  // A save that fails halfway has still changed the setting, and the e-mail switch must not send the old one.
  const saved = useAppSelector(({ auth }) => auth.userSetting);
  useEffect(() => {
    if (saved) change((before) => (before.serverSetting ? { ...before, serverSetting: saved } : before));
  }, [saved, change]);

  return { data, apply: (made: Change) => change((before) => changed(before, made)) };
}
