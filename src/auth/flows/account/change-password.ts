import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { CHANGE_PASSWORD_REQUEST } from '../../actions';
import { AuthService } from '../../service';
import { succeeds } from '../succeeds';

/**
 * @unused Nothing sends its request: the change-password screen calls the service itself, to show that the old password
 * was wrong.
 */
export const changePassword = () =>
  oneAtATime(CHANGE_PASSWORD_REQUEST, ({ oldPassword, newPassword }) =>
    whilePending(succeeds(() => AuthService.changeAsyncPassword(oldPassword, newPassword))),
  );
