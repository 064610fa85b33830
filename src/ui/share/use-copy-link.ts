import check from '@/assets/icons/check.png';
import { openGlobalFailModal, TRIGGER_NOTIFICATION } from '@/foundation/common/actions';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { useAppDispatch } from '@/foundation/store/hooks';
import { copyText } from '@/platform/clipboard';

const COPIED = {
  message: 'URL copied to clipboard.',
  assetUrl: check,
  notiDelayTime: 2000,
  // Keeps the notice from counting as an unread notification.
  notificationCode: '0',
};

/** Copies a link and says so. */
export function useCopyLink() {
  const dispatch = useAppDispatch();
  return async (link: string) => {
    try {
      await copyText(link);
      dispatch(action(TRIGGER_NOTIFICATION, { data: COPIED }));
    } catch (error) {
      noteFailure(error);
      dispatch(openGlobalFailModal());
    }
  };
}
