import { useEffect, useState } from 'react';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { handleAlert } from '@/foundation/reporting/alert';
import { quietly } from '@/foundation/storage/quietly';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { pushMessages } from '@/platform/push-messages';
import { useAct } from '@/ui/form/use-act';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { Page } from '@/ui/page/Page';
import { usePageData } from '@/ui/page/use-page-data';
import { profileOf } from '../../selectors';
import { SubscriptionService, UserService } from '../../service';
import { askForPushPermission, showNativeNotiSettingsPopup } from '../../shared/push/permission';
import { useSavePushSetting } from '../../shared/push/use-save-push-setting';
import { NotificationSettingsPresenter } from './NotificationSettingsPresenter';
import { ALL_PUSH_ON, settingsOf } from './switches';
import { useSwitches } from './use-switches';

/** Which push messages this phone gets, which waits for "Save", and whether the user gets e-mails, which is saved at once. */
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

  const togglePushNotifications = async (isOn: boolean) => {
    if (!isOn) apply({ moved: { pushNotificationsOn: false } });
    else if (await quietly(pushMessages.getPermission())) apply({ moved: ALL_PUSH_ON });
    else showNativeNotiSettingsPopup('your Device Settings');
  };

  const toggleEmailNotifications = async (isOn: boolean) => {
    const held = data.now()?.held;
    if (userId === undefined || !held) return;
    apply({ moved: { emailNotificationsOn: isOn } });
    setWriting(true);
    const save = async () => {
      const token = await pushMessages.getToken();
      await UserService.changeNotiSetting(userId, { ...held, token, isEmailUnsubscribed: !isOn });
      const stored = await quietly(UserService.getNotiSetting(userId, token));
      if (stored) apply({ held: stored, moved: { emailNotificationsOn: !stored.isEmailUnsubscribed } });
    };
    if (!(await act(save, { withSpinner: false }))) apply({ moved: { emailNotificationsOn: !isOn } });
    setWriting(false);
  };

  const saveNotiSettings = async () => {
    if (userId === undefined || !data.value) return;
    const { switches, held } = data.value;
    setWriting(true);
    const save = async () => {
      await askForPushPermission();
      await savePushSetting(userId, {
        state: switches.pushNotificationsOn,
        settings: settingsOf(switches),
        // A switch that was never read says nothing about what the user wants.
        isEmailUnsubscribed: held && !switches.emailNotificationsOn,
      });
      if (subscription) {
        const state = subscription.state || switches.recommendationsOn;
        await SubscriptionService.putSubscription({ ...subscription, state });
      }
      if (navigation.isFocused()) navigation.goBack();
    };
    await act(save, { onFailure: (error) => dispatch(openGlobalConfirmModal({ error })) });
    setWriting(false);
  };

  useHeaderButton(navigation, saveNotiSettings, { disabled: !isEdited || isWriting });

  useEffect(() => {
    const onBackPress = () =>
      handleAlert('Discard changes?', 'Are you sure you want to discard your changes?', [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Discard', onPress: () => navigation.goBack() },
      ]);
    if (isEdited) navigation.setParams({ onBackPress });
  }, [navigation, isEdited]);

  return (
    <Page data={data}>
      {({ switches, held }) => (
        <NotificationSettingsPresenter
          isEmailLocked={!held || isWriting}
          onCategoryPress={(category, isOn) => apply({ moved: { [category]: isOn } })}
          onEmailPress={toggleEmailNotifications}
          onPushNotificationsPress={togglePushNotifications}
          switches={switches}
        />
      )}
    </Page>
  );
}
