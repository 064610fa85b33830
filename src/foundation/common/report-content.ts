import type { Dispatch } from 'redux';
import type { Action } from '@/foundation/store/actions';
import { openGlobalConfirmModal, openGlobalFailModal } from './actions';

interface ReportQuestion {
  headerText?: string;
  text?: string;
}

/**
 * Serves every "Report" and "Flag this content". The back end takes no reports, so after the confirmation the user hears that
 * the request did not go through, never that it did.
 */
export function reportContent(dispatch: Dispatch<Action>, question: ReportQuestion = {}) {
  const { headerText = 'Report this content?', text = 'Are you sure you want to report this content?' } = question;
  const onPress = () => dispatch(openGlobalFailModal());
  dispatch(openGlobalConfirmModal({ headerText, text, buttonText: 'Report', cancel: true, onPress }));
}
