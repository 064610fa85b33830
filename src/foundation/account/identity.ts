import { ApiClient } from '@/foundation/http/api-client';
import { bodyOf } from '@/foundation/http/reply';

/** What the identity server says of an account: `sub` is its subject id, `name` its user name. */
export interface ClaimInfo {
  type: string;
  value: string;
}

/** The claims of the signed-in account. */
export const getIdentity = async () =>
  bodyOf(await ApiClient.getData<ClaimInfo[] | null>('/identity', null, { version: '1.1' }));
