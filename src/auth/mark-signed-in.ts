import { markHaveSignedIn } from '@/foundation/storage/account-marks';
import { quietly } from '@/foundation/storage/quietly';
import { UserService } from '@/user/service';

/** Marks that the signed-in account has been used on this phone. It never fails. */
export const markSignedIn = () => quietly(mark());

async function mark() {
  const claims = await UserService.getIdentity();
  await markHaveSignedIn(claims.find(({ type }) => type === 'sub')?.value ?? '');
}
