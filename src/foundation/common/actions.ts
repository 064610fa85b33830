import type { ImageSourcePropType } from 'react-native';
import type { ColorKey } from '@/foundation/colors';
import type { EUpdateAvailableState } from '@/foundation/enums';
import { NothingToTell } from '@/foundation/flows/outcome';
import { doubtAbout, isGone, isRefused, RequestFailure } from '@/foundation/http/failure';
import { readAgain, readAllAgain } from '@/foundation/navigation/read-again';
import { action, actionType } from '@/foundation/store/actions';
import { GONE_MESSAGE, REFUSED_MESSAGE, REQUEST_FAILED_MESSAGE } from '@/foundation/text/messages';

/** The global confirm dialog. Whatever is absent falls back to the dialog's own text and behaviour. */
export interface ModalStatus {
  headerText?: string;
  text?: string;
  buttonText?: string;
  /** Shows the secondary button. */
  cancel?: boolean;
  cancelButtonText?: string;
  buttonColor?: ColorKey;
  /** A link line under the buttons. */
  bottomText?: string;
  onPress?: () => void;
  onCancel?: () => void;
  onBottomTextPress?: () => void;
  /** Runs whenever the dialog closes, whichever way. */
  onBackdropPress?: () => void;
  /** Runs after the dialog has finished hiding. */
  onModalHide?: () => void;
  /** The error of a failed request; the dialog shows its status and message. */
  error?: unknown;
}

/** The prompt that offers to share a new group or event to the community's board. */
export interface ShareModalProps {
  visible?: boolean;
  text?: string;
  tagPhoto?: string;
  tagText?: string;
  onPress?: () => void;
  onBackdropPress?: () => void;
}

/** The data payload of a push message. */
export interface PushMessageData {
  id?: string;
  notificationCode?: string;
  notificationTargetId?: string;
  /** A record as JSON text. */
  metaData?: string;
  /** An address inside the app or on its web site; it decides where the message leads. */
  linkUrl?: string;
  /** A chat channel as JSON text. */
  channel?: string;
}

/** The in-app banner. Without `linkUrl`, a tap opens the target of the push message that it shows. */
export interface InAppNoticeInfo extends PushMessageData {
  message?: string;
  userPhoto?: string;
  assetUrl?: ImageSourcePropType;
  /** Milliseconds; absent or 0 means the usual time. */
  notiDelayTime?: number;
  /** "0" marks a notice that does not count as an unread notification. */
  notificationCode?: string;
}

// Start-up, refresh and update
export const APP_START_REQUEST = actionType('APP_START_REQUEST');
export const APP_START = actionType('APP_START');
export const INIT_APP_REQUEST = actionType('INIT_APP_REQUEST');
export const APP_FORCE_REFRESH_REQUEST = actionType('APP_FORCE_REFRESH_REQUEST');
export const APP_FORCE_REFRESH_START = actionType('APP_FORCE_REFRESH_START');
export const APP_FORCE_REFRESH_END = actionType('APP_FORCE_REFRESH_END');
export const HYDRATE_SCREEN_REQUEST = actionType('HYDRATE_SCREEN_REQUEST');
export const HYDRATE_SCREEN_SUCCESS = actionType('HYDRATE_SCREEN_SUCCESS');
export const HYDRATE_SCREEN_FAILURE = actionType('HYDRATE_SCREEN_FAILURE');
export const CHECK_FOR_UPDATE = actionType('CHECK_FOR_UPDATE');
export const UPDATE_AVAILABLE = actionType<{ state: EUpdateAvailableState; version: string; info: string }>(
  'UPDATE_AVAILABLE',
);
export const SHOW_APP_REVIEW = actionType('SHOW_APP_REVIEW');
export const DEHYDRATE_COMMON_STORE = actionType('DEHYDRATE_COMMON_STORE');

// Pending work, curtains and network
export const PENDING_START = actionType('PENDING_START');
export const PENDING_END = actionType('PENDING_END');
export const INCREASE_PENDING_COUNT = actionType('INCREASE_PENDING_COUNT');
export const DECREASE_PENDING_COUNT = actionType('DECREASE_PENDING_COUNT');
export const PENDING_ON = actionType('PENDING_ON');
export const PENDING_OFF = actionType('PENDING_OFF');
export const REFRESH_PENDING_START = actionType('REFRESH_PENDING_START');
export const REFRESH_PENDING_END = actionType('REFRESH_PENDING_END');
export const SHOW_TIMEOUT_CURTAIN = actionType('SHOW_TIMEOUT_CURTAIN');
export const HIDE_TIMEOUT_CURTAIN = actionType('HIDE_TIMEOUT_CURTAIN');
/** Null while the system cannot tell yet. */
export const UPDATE_NET_INFO = actionType<{ isInternetReachable: boolean | null }>('UPDATE_NET_INFO');

// Notices, counts and push messages
export const TRIGGER_NOTIFICATION = actionType<{ data: InAppNoticeInfo }>('TRIGGER_NOTIFICATION');
export const SHOW_NOTIFICATION = actionType<{ data: InAppNoticeInfo }>('SHOW_NOTIFICATION');
export const HIDE_NOTIFICATION = actionType<{ data?: InAppNoticeInfo }>('HIDE_NOTIFICATION');
export const UPDATE_USER_NOTIFICATION_REQUEST = actionType('UPDATE_USER_NOTIFICATION_REQUEST');
export const UPDATE_USER_NOTIFICATION_SUCCESS = actionType<{ userNotificationCount: number }>(
  'UPDATE_USER_NOTIFICATION_SUCCESS',
);
/** The chat's total of unread messages. */
export const UPDATE_NOTIFICATION_COUNT = actionType<{ notificationCount: number }>('UPDATE_NOTIFICATION_COUNT');
export const NAVIGATE_SCREEN_REQUEST = actionType<{ notificationData: PushMessageData }>('NAVIGATE_SCREEN_REQUEST');
export const UPDATE_DEVICE_TOKEN = actionType<{ deviceToken: string }>('UPDATE_DEVICE_TOKEN');
export const DEACTIVATE_NOTIFICATION = actionType('DEACTIVATE_NOTIFICATION');
export const UPDATE_NOTIFICATION_SETTING_MODAL = actionType<{ isOpen: boolean }>('UPDATE_NOTIFICATION_SETTING_MODAL');
export const SHOW_ENABLE_NOTI_MODAL = actionType<{ show: boolean }>('SHOW_ENABLE_NOTI_MODAL');

// Global dialogs
export const GLOBAL_MODAL_OPEN = actionType<{ modalStatus: ModalStatus }>('GLOBAL_MODAL_OPEN');
export const GLOBAL_MODAL_CLOSE = actionType('GLOBAL_MODAL_CLOSE');
/** An action without effect, for when there is no failure to show. */
const NOTHING_TO_TELL = actionType('NOTHING_TO_TELL');
export const SHOW_GLOBAL_SHARE_MODAL = actionType<{ props: ShareModalProps | null }>('SHOW_GLOBAL_SHARE_MODAL');

// Back button
export const BACK_BUTTON_PRESSED_REQUEST = actionType('BACK_BUTTON_PRESSED_REQUEST');
export const BACK_BUTTON_PRESSED = actionType('BACK_BUTTON_PRESSED');
export const BACK_BUTTON_RELEASED = actionType('BACK_BUTTON_RELEASED');

export const appStartAction = () => action(APP_START_REQUEST);

/** For service calls outside a flow: dispatch one end for each start, on success and on failure. */
export const dispatchPendingStart = () => action(PENDING_START);
export const dispatchPendingEnd = () => action(PENDING_END);
/** @unused */
export const dispatchRefreshStart = () => action(REFRESH_PENDING_START);
/** @unused */
export const dispatchRefreshEnd = () => action(REFRESH_PENDING_END);

/** The app-wide way to show a message, a question or a request's failure. Further ones wait until it is closed. */
export const openGlobalConfirmModal = (modalStatus: ModalStatus) => action(GLOBAL_MODAL_OPEN, { modalStatus });
/**
 * Shows why a request has failed. Pass its error: a write that may have been carried out is never said to have failed, and
 * nobody is asked to try again where the record is gone or the user may not do it. Then the screen behind the dialog, or the
 * user's rights, are read again. `plain` replaces the general words for all other failures, and `gone` names what is gone.
 */
export const openGlobalFailModal = (
  error?: unknown,
  plain: ModalStatus = { text: REQUEST_FAILED_MESSAGE },
  gone = GONE_MESSAGE,
) => {
  if (error instanceof NothingToTell) return action(NOTHING_TO_TELL);
  const tell = (words: ModalStatus) => openGlobalConfirmModal({ buttonText: 'Ok', ...words });
  const doubt = doubtAbout(error);
  if (doubt) return tell({ text: doubt });
  if (isRefused(error)) return tell({ text: REFUSED_MESSAGE, onBackdropPress: readAllAgain });
  if (isGone(error)) return tell({ text: gone, onBackdropPress: readAgain });
  // Only an answer has details that help.
  const hasDetails = !(plain.error instanceof RequestFailure) || plain.error.response;
  return tell(hasDetails ? plain : { text: REQUEST_FAILED_MESSAGE, ...plain, error: undefined });
};
export const closeGlobalConfirmModal = () => action(GLOBAL_MODAL_CLOSE);
/** @unused */
export const dispatchGlobalModalClose = closeGlobalConfirmModal;

/** Null closes the prompt. */
export const openGlobalBoardShare = (props: ShareModalProps | null) => action(SHOW_GLOBAL_SHARE_MODAL, { props });

export const showAppReview = () => action(SHOW_APP_REVIEW);
export const updateDeviceToken = (deviceToken: string) => action(UPDATE_DEVICE_TOKEN, { deviceToken });
/** @unused */
export const removeDeviceToken = () => updateDeviceToken('');
/** @unused */
export const openNotificationSetting = () => action(UPDATE_NOTIFICATION_SETTING_MODAL, { isOpen: true });
/** @unused */
export const closeNotificationSetting = () => action(UPDATE_NOTIFICATION_SETTING_MODAL, { isOpen: false });
/** @unused */
export const showEnableNotiModalAction = (show: boolean) => action(SHOW_ENABLE_NOTI_MODAL, { show });
