import { noteFailure } from '@/foundation/reporting/faults';
import { UserService } from '@/user/service';

/** The signed-in account's name, which is its e-mail address. Empty if it cannot be read. */
export async function readAccountName(): Promise<string> {
  try {
    const claims = await UserService.getIdentity();
    return claims.find(({ type }) => type === 'name')?.value ?? '';
  } catch (error) {
    noteFailure(error);
    return '';
  }
}
