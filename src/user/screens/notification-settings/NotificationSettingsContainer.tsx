/*
 * Connects the notification switches with the back end and the chat. `useSwitches` loads the
 * choices, `apply` records each press in them, and the presenter draws the result. Push edits
 * gather there until "Save" sends them, while an e-mail press is written and read back at once.
 * Both ways of writing share `isWriting`, which locks the e-mail switch and the header button
 * until the request is over.
 */
import { useState } from 'react';
import { openGlobalFailModal } from '@/foundation/common/actions';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { quietly } from '@/foundation/storage/quietly';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { pushMessages } from '@/platform/push-messages';
import { useAct } from '@/ui/form/use-act';
import { useDraft } from '@/ui/form/use-draft';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { Page } from '@/ui/page/Page';
import { usePageData } from '@/ui/page/use-page-data';
import { profileOf } from '../../selectors';
import { SubscriptionService, UserService } from '../../service';
import { saveDeviceSetting } from '../../shared/push/device-setting';
import { askForPushPermission, showNativeNotiSettingsPopup } from '../../shared/push/permission';
import { useSavePushSetting } from '../../shared/push/use-save-push-setting';
import { NotificationSettingsPresenter } from './NotificationSettingsPresenter';
import { ALL_PUSH_ON, settingsOf } from './switches';
import { useSwitches } from './use-switches';

/** The notification switches. Push settings are sent with "Save"; the e-mail switch is saved immediately. */
export default function NotificationSettingsContainer({ navigation }: ScreenProps<'NotificationSettings'>) {
  const dispatch = useAppDispatch();
  const act = useAct();
  const userId = useAppSelector(profileOf)?.id;
  const { data, apply } = useSwitches(userId);
  const subscription = usePageData(userId, SubscriptionService.getSubscription).value;
  const savePushSetting = useSavePushSetting();
  // One write at a time: each sends the whole setting, and the slower one would undo the other.
  const [isWriting, setWriting] = useState(false);
  const isEdited = data.value?.isEdited ?? false;

  // Turning push off needs no permission. Turning it on records `isAllowed` together with the
  // switches; without it, the next return to the app would see a changed permission and load the
  // stored setting over the edit.
  const togglePushNotifications = async (isOn: boolean) => {
    if (!isOn) apply({ toggled: { pushNotificationsOn: false } });
    else if (await quietly(askForPushPermission())) apply({ isAllowed: true, toggled: ALL_PUSH_ON });
    else showNativeNotiSettingsPopup('your Device Settings');
  };

  const toggleEmailNotifications = async (isOn: boolean) => {
    // `now()` gives the state at the time of the press. The loaded setting is sent rather than the
    // switches, so unsaved push edits are not written along with the e-mail choice.
    const serverSetting = data.now()?.serverSetting;
    if (userId === undefined || !serverSetting) return;
    apply({ toggled: { emailNotificationsOn: isOn } });
    setWriting(true);
    const save = async () => {
      const token = await pushMessages.getToken();
      await saveDeviceSetting(userId, { ...serverSetting, token, isEmailUnsubscribed: !isOn });
      // A failed second look must not fail the save, as the write has already succeeded; the
      // switch then stays as pressed.
      const stored = await quietly(UserService.getNotiSetting(userId, token));
      if (stored) apply({ serverSetting: stored, toggled: { emailNotificationsOn: !stored.isEmailUnsubscribed } });
    };
    // The switch moved before the request, so a failure has to move it back.
    if (!(await act(save, { withSpinner: false }))) apply({ toggled: { emailNotificationsOn: !isOn } });
    setWriting(false);
  };

  const saveNotiSettings = async () => {
    if (userId === undefined || !data.value) return;
    const { switches, serverSetting } = data.value;
    setWriting(true);
    const save = async () => {
      // The answer is not used: the switches are sent even if the user refuses.
      await askForPushPermission();
      await savePushSetting(userId, {
        state: switches.pushNotificationsOn,
        settings: settingsOf(switches),
        found: serverSetting?.settings,
      });
      if (subscription) {
        // A save can turn recommendations on but not off: a stored true stays true whatever the
        // switch says.
        const state = subscription.state || switches.recommendationsOn;
        await SubscriptionService.putSubscription({ ...subscription, state });
      }
      // The user may have left during the save, and going back then would close another screen.
      if (navigation.isFocused()) navigation.goBack();
    };
    await act(save, { onFailure: (error) => dispatch(openGlobalFailModal(error, { error })) });
    setWriting(false);
  };

  useHeaderButton(navigation, saveNotiSettings, { disabled: !isEdited || isWriting });

  useDraft(() => data.now()?.isEdited ?? false, {
    title: 'Discard changes?',
    text: 'Are you sure you want to discard your changes?',
    isAlert: true,
  });

  return (
    <Page data={data}>
      {({ switches, serverSetting }) => (
        <NotificationSettingsPresenter
          isEmailLocked={!serverSetting || isWriting}
          onCategoryPress={(category, isOn) => apply({ toggled: { [category]: isOn } })}
          onEmailPress={toggleEmailNotifications}
          onPushNotificationsPress={togglePushNotifications}
          switches={switches}
        />
      )}
    </Page>
  );
}
