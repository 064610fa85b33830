import { analyticsEvent } from '@/foundation/reporting/analytics';

/** Tells analytics which button was pressed. */
export const reportPress = (target: string) => analyticsEvent('onPressButton', { target });
