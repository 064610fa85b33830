import { oneAtATime } from '@/foundation/flows/waiting';
import { DISCONNECT_SNS_REQUEST } from '../../actions';
import { AuthService } from '../../service';
import { changeLogins } from './change-logins';

export const disconnectSNS = () =>
  oneAtATime(DISCONNECT_SNS_REQUEST, ({ payload: { provider, providerKey } }) =>
    changeLogins(() => AuthService.disconnectAsyncAuth(provider, providerKey)),
  );
