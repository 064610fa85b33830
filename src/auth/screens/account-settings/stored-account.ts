import type { StoredData } from '@/foundation/store/stored';
import { GetAccountRequest, GetExternalLoginsRequest } from '../../actions';
import type { AccountInfo, ExternalLoginsInfo } from '../../records';

export const storedAccount: StoredData<AccountInfo> = {
  valueOf: ({ auth }) => auth.account ?? undefined,
  phaseOf: ({ auth }) => auth.accountPhase,
  requests: [GetAccountRequest()],
};

export const storedLogins: StoredData<ExternalLoginsInfo> = {
  valueOf: ({ auth }) => auth.externalLogins ?? undefined,
  phaseOf: ({ auth }) => auth.loginsPhase,
  requests: [GetExternalLoginsRequest()],
};
