import type { Dispatch } from 'redux';
import type { Action } from '@/foundation/store/actions';
import { openGlobalConfirmModal, openGlobalFailModal } from './actions';

interface ReportQuestion {
  headerText?: string;
  text?: string;
}

/**
 * Handles every "Report" and "Flag this content". The back end has no endpoint for reports, so confirming shows the
 * generic failure rather than a false success.
 */
export function reportContent(dispatch: Dispatch<Action>, question: ReportQuestion = {}) {
  const { headerText = 'Report this content?', text = 'Are you sure you want to report this content?' } = question;
  const onPress = () => dispatch(openGlobalFailModal());
  dispatch(openGlobalConfirmModal({ headerText, text, buttonText: 'Report', cancel: true, onPress }));
}
