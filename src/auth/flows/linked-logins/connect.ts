import { oneAtATime } from '@/foundation/flows/waiting';
import { statusOf } from '@/foundation/http/failure';
import { handleAlert } from '@/foundation/reporting/alert';
import { CONNECT_FACEBOOK_REQUEST, CONNECT_GOOGLE_REQUEST } from '../../actions';
import { AuthService } from '../../service';
import { changeLogins } from './change-logins';

/** Asks for a Google account and links it. */
export const connectGoogle = () =>
  oneAtATime(CONNECT_GOOGLE_REQUEST, () =>
    changeLogins(
      AuthService.connectAsyncGoogle,
      alertOnFailure('Your Google account already exists as a seperated account.'),
    ),
  );

/** Links the Facebook account that is logged in on the phone. */
export const connectFacebook = () =>
  oneAtATime(CONNECT_FACEBOOK_REQUEST, () =>
    changeLogins(
      AuthService.connectAsyncFacebook,
      alertOnFailure('Your Facebook account is already associated with an other account.'),
    ),
  );

/** The identity server answers 400 when the outside account belongs to another of its accounts. */
const alertOnFailure = (takenMessage: string) => (error: unknown) => {
  const [title, message] = statusOf(error) === 400 ? ['Information', takenMessage] : ['Error', 'Please try again'];
  handleAlert(title, message, [{ text: 'Dismiss' }]);
};
