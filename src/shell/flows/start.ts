import { APP_START_REQUEST } from '@/foundation/common/actions';
import { everyOne } from '@/foundation/flows/waiting';
import { logger } from '@/foundation/reporting/logger';
import { API_URL } from '@/foundation/settings';

export const getCommon = () => everyOne(APP_START_REQUEST, () => logger(`Open app with API url: ${API_URL}`));
