import { EUpdateAvailableState } from '@/foundation/enums';
import { reducerOf } from '@/foundation/store/reducer';
import * as actions from './actions';

type Dialog = actions.ModalStatus & { visible: boolean };

export interface CommonState {
  appStart: boolean;
  pending: boolean;
  refreshPending: boolean;
  forceRefresh: boolean;
  deviceToken: string;
  /** Unread chat messages. */
  notificationCount: number;
  /** Unread notifications. */
  userNotificationCount: number;
  isInternetReachable: boolean | null;
  showNotification: boolean;
  notificationData: actions.InAppNoticeInfo | null;
  showTimeoutCurtain: boolean;
  /** The dialog that was asked for last. */
  globalModal: Dialog;
  /** All that the user has yet to read. The first is on show. */
  unreadModals: Dialog[];
  backButtonPressed: boolean;
  hydrate: boolean;
  isNotificationSettingOpen: boolean;
  /** Falls below 0 when an end comes without its start. */
  pendingCount: number;
  updateAvailable: EUpdateAvailableState;
  upcomingUpdateVersion: string | null;
  upcomingUpdateInfo: string;
  forceUpdate: boolean;
  showEnableNotiModal: boolean;
  shareModal: actions.ShareModalProps | null;
}

declare module '@/foundation/store/state' {
  interface RootState {
    common: CommonState;
  }
}

const nothing = () => undefined;

const initial: CommonState = {
  appStart: false,
  pending: false,
  refreshPending: false,
  forceRefresh: false,
  deviceToken: '',
  notificationCount: 0,
  userNotificationCount: 0,
  isInternetReachable: true,
  showNotification: false,
  notificationData: null,
  showTimeoutCurtain: false,
  globalModal: {
    visible: false,
    text: '',
    headerText: '',
    buttonText: '',
    cancel: false,
    cancelButtonText: '',
    bottomText: '',
    onPress: nothing,
    onCancel: nothing,
    onModalHide: nothing,
    onBottomTextPress: nothing,
  },
  unreadModals: [],
  backButtonPressed: false,
  hydrate: false,
  isNotificationSettingOpen: false,
  pendingCount: 0,
  updateAvailable: EUpdateAvailableState.None,
  upcomingUpdateVersion: null,
  upcomingUpdateInfo: '',
  forceUpdate: false,
  showEnableNotiModal: false,
  shareModal: null,
};

const saysSame = (one: Dialog, other: Dialog) =>
  one.headerText === other.headerText && one.text === other.text && String(one.error) === String(other.error);

export const common = reducerOf(initial, (on) => {
  on(actions.APP_START, { appStart: true, pending: false });
  on(actions.PENDING_ON, { pending: true });
  on(actions.PENDING_OFF, { pending: false });
  on(actions.INCREASE_PENDING_COUNT, (state) => {
    state.pendingCount += 1;
  });
  on(actions.DECREASE_PENDING_COUNT, (state) => {
    state.pendingCount -= 1;
  });
  on(actions.REFRESH_PENDING_START, { refreshPending: true });
  on(actions.REFRESH_PENDING_END, { refreshPending: false });
  on(actions.APP_FORCE_REFRESH_START, { forceRefresh: true });
  on(actions.APP_FORCE_REFRESH_END, { forceRefresh: false });
  on(actions.HYDRATE_SCREEN_SUCCESS, { hydrate: true });
  on(actions.HYDRATE_SCREEN_FAILURE, { hydrate: false });
  on(actions.SHOW_TIMEOUT_CURTAIN, { showTimeoutCurtain: true });
  on(actions.HIDE_TIMEOUT_CURTAIN, { showTimeoutCurtain: false });
  on(actions.UPDATE_NET_INFO, (state, { isInternetReachable }) => {
    state.isInternetReachable = isInternetReachable;
  });

  on(actions.SHOW_NOTIFICATION, (state, { data }) => {
    state.showNotification = true;
    state.notificationData = data;
  });
  on(actions.HIDE_NOTIFICATION, { showNotification: false });
  on(actions.UPDATE_USER_NOTIFICATION_SUCCESS, (state, { userNotificationCount }) => {
    state.userNotificationCount = userNotificationCount;
  });
  on(actions.UPDATE_NOTIFICATION_COUNT, (state, { notificationCount }) => {
    state.notificationCount = notificationCount;
  });
  on(actions.UPDATE_DEVICE_TOKEN, (state, { deviceToken }) => {
    state.deviceToken = deviceToken;
  });
  on(actions.DEACTIVATE_NOTIFICATION, { deviceToken: '' });
  on(actions.UPDATE_NOTIFICATION_SETTING_MODAL, (state, { isOpen }) => {
    state.isNotificationSettingOpen = isOpen;
  });
  on(actions.SHOW_ENABLE_NOTI_MODAL, (state, { show }) => {
    state.showEnableNotiModal = show;
  });

  // A new record, so that no text or callback of one dialog leaks into the next. If several say the same, one is enough.
  on(actions.GLOBAL_MODAL_OPEN, (state, { modalStatus }) => {
    const asked = { ...modalStatus, visible: true };
    const same = state.unreadModals.findIndex((unread) => saysSame(unread, asked));
    state.unreadModals[same < 0 ? state.unreadModals.length : same] = asked;
    state.globalModal = asked;
  });
  on(actions.GLOBAL_MODAL_CLOSE, (state) => {
    state.unreadModals.shift();
    state.globalModal = { visible: false };
  });
  on(actions.SHOW_GLOBAL_SHARE_MODAL, (state, { props }) => {
    state.shareModal = props;
  });

  on(actions.BACK_BUTTON_PRESSED, { backButtonPressed: true });
  on(actions.BACK_BUTTON_RELEASED, { backButtonPressed: false });
  on(actions.UPDATE_AVAILABLE, (state, action) => {
    state.updateAvailable = action.state;
    state.upcomingUpdateVersion = action.version;
    state.upcomingUpdateInfo = action.info;
  });

  // Device state survives a sign-out: network status, pending work, update information. Dialogs and notices don't: they were for
  // the user who has signed out.
  on(actions.DEHYDRATE_COMMON_STORE, {
    unreadModals: [],
    deviceToken: '',
    notificationCount: 0,
    userNotificationCount: 0,
    isNotificationSettingOpen: false,
    showNotification: false,
    shareModal: null,
  });
});
