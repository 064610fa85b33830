import { useEffect, useState } from 'react';
import { handleAlert } from '@/foundation/reporting/alert';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { useAppDispatch } from '@/foundation/store/hooks';
import { facebookLogin } from '@/platform/facebook-login';
import { useStoredData } from '@/ui/page/use-stored-data';
import {
  CONNECT_FACEBOOK_REQUEST,
  CONNECT_GOOGLE_REQUEST,
  DISCONNECT_SNS_REQUEST,
  GetExternalLoginsRequest,
} from '../../actions';
import type { ExternalLoginsInfo } from '../../records';
import { storedLogins } from './stored-account';

export type LinkableProvider = 'Google' | 'Facebook';

const theOther = { Google: 'Facebook', Facebook: 'Google' } as const;

interface Flipped {
  /** The list of logins when the switches were toggled. A newer list discards the optimistic values. */
  from?: ExternalLoginsInfo;
  to: { [Name in LinkableProvider]?: boolean };
}

/** The switches that link outside logins. A toggled switch keeps its new value until the list is reloaded. */
export function useLinkedLogins(onRefused: (provider: LinkableProvider) => void) {
  const dispatch = useAppDispatch();
  const data = useStoredData(storedLogins, { reloadIf: () => true });
  const logins = data.value;
  const [flipped, setFlipped] = useState<Flipped>({ to: {} });

  useEffect(() => {
    // Nobody knows whether the toggles were stored.
    if (data.phase === 'failed') setFlipped({ to: {} });
  }, [data.phase]);

  const keyOf = (provider: LinkableProvider) =>
    logins?.currentLogins.findLast(({ loginProvider }) => loginProvider === provider)?.providerKey;
  const wanted = flipped.from === logins ? flipped.to : {};
  const isOn = (provider: LinkableProvider) => wanted[provider] ?? keyOf(provider) !== undefined;

  const connect = {
    Google: () => dispatch(action(CONNECT_GOOGLE_REQUEST)),
    Facebook: async () => {
      try {
        const { isCancelled } = await facebookLogin.logIn(['public_profile']);
        if (isCancelled) setFlipped(({ from, to }) => ({ from, to: { ...to, Facebook: undefined } }));
        else dispatch(action(CONNECT_FACEBOOK_REQUEST));
      } catch (error) {
        noteFailure(error);
        dispatch(GetExternalLoginsRequest());
        handleAlert('Error', 'Please try again', [{ text: 'Dismiss' }]);
      }
    },
  };

  const flip = (provider: LinkableProvider) => {
    const wasOn = isOn(provider);
    const providerKey = keyOf(provider);
    const canUnlink = logins?.canRemoveCurrentLogin !== false || keyOf(theOther[provider]) !== undefined;
    if (wasOn && providerKey && !canUnlink) return onRefused(provider);

    setFlipped({ from: logins, to: { ...wanted, [provider]: !wasOn } });
    if (!wasOn) void connect[provider]();
    else if (providerKey) dispatch(action(DISCONNECT_SNS_REQUEST, { payload: { provider, providerKey } }));
  };

  return { logins: data, isOn, flip };
}
