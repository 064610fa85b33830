import { useEffect } from 'react';
import { chatClientOf } from '@/chat/selectors';
import { updateDeviceToken } from '@/foundation/common/actions';
import { handleAlert } from '@/foundation/reporting/alert';
import { quietly } from '@/foundation/storage/quietly';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { watchReturn } from '@/platform/foreground';
import { pushMessages } from '@/platform/push-messages';
import { useNewest } from '@/ui/page/use-newest';
import { type PageData, usePageData } from '@/ui/page/use-page-data';
import type { UserSettingInfo } from '../../records';
import { keepPushChoice, readDeviceSetting, switchChatMessages } from '../../shared/push/device-setting';
import { askForPushPermission, showNativeNotiSettingsPopup } from '../../shared/push/permission';
import { AT_FIRST, type Switches, switchesOf } from './switches';

const GRANTED = 1;

export interface Choices {
  switches: Switches;
  /** What the back end said last. It is not asked without the permission. */
  held?: UserSettingInfo;
  /** Some switch has moved since the page first showed, even if it was moved back. */
  isEdited: boolean;
}

interface Change {
  moved?: Partial<Switches>;
  held?: UserSettingInfo;
}

function changed(before: Choices | undefined, { moved, held = before?.held }: Change): Choices {
  const switches = { ...(before?.switches ?? AT_FIRST), ...moved };
  if (!before) return { switches, held, isEdited: false };
  return { switches, held, isEdited: before.isEdited || JSON.stringify(switches) !== JSON.stringify(before.switches) };
}

/** The page's switches: read when it opens, and again when the user comes back, perhaps from the system's settings. */
export function useSwitches(userId: number | undefined) {
  const dispatch = useAppDispatch();
  const chatClient = useAppSelector(chatClientOf);
  const begin = useNewest();

  const turnPushOff = async () => {
    await keepPushChoice(false);
    await switchChatMessages(chatClient, await pushMessages.getToken(), false);
  };

  const checkPushPermission = async (id: number): Promise<Change> => {
    const isAwaited = begin();
    const permission = await quietly(askForPushPermission());
    if (permission === undefined) {
      void quietly(turnPushOff());
      if (isAwaited()) showNativeNotiSettingsPopup('your Device Settings');
      return { moved: { pushNotificationsOn: false, chatOn: false, groupAndEventOn: false } };
    }
    if (permission !== GRANTED) return {};

    const token = await pushMessages.getToken().catch((failure: Error) => {
      if (isAwaited()) handleAlert('Hello', failure.message);
      throw failure;
    });
    const held = await readDeviceSetting(id, token);
    if (isAwaited()) dispatch(updateDeviceToken(token));
    return held ? { held, moved: switchesOf(held) } : {};
  };

  const data: PageData<Choices> = usePageData(userId, async (id) => {
    const found = await checkPushPermission(id);
    return changed(data.now(), found);
  });
  const { reload, change } = data;
  useEffect(() => watchReturn(reload), [reload]);

  // A save that fails halfway has changed the setting all the same: the e-mail switch must not send the old one.
  const saved = useAppSelector(({ auth }) => auth.userSetting);
  useEffect(() => {
    if (saved) change((before) => (before.held ? { ...before, held: saved } : before));
  }, [saved, change]);

  return { data, apply: (made: Change) => change((before) => changed(before, made)) };
}
