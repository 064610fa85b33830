import { useEffect } from 'react';
import { orElse } from '@/foundation/storage/quietly';
import { checkAPIPushNotificationAsyncStorage } from '@/foundation/storage/switches';
import { useAppSelector } from '@/foundation/store/hooks';
import { watchReturn } from '@/platform/foreground';
import { pushMessages } from '@/platform/push-messages';
import { usePageData } from '@/ui/page/use-page-data';

/**
 * Whether this phone gets no push messages, as far as it knows by itself; undefined until it has looked. The back end's
 * setting comes only seconds after the start, so the choice that it last had is kept here.
 */
export function useIsPushOff(): boolean | undefined {
  // The token is stored right after the app's own permission prompt, so a new token means that the status may have
  // changed.
  const deviceToken = useAppSelector(({ common }) => common.deviceToken);
  const { value, reload } = usePageData('push', readPushState);
  useEffect(() => {
    if (deviceToken) void reload();
    return watchReturn(reload);
  }, [deviceToken, reload]);

  if (!value) return undefined;
  if (value.choice) return value.choice === 'off';
  // A user who has not been asked yet has turned nothing off.
  return !value.isAllowed && (!value.canAsk || deviceToken !== '');
}

async function readPushState() {
  const [choice, permission, canAsk] = await Promise.all([
    orElse(checkAPIPushNotificationAsyncStorage(), null),
    pushMessages.getPermission(),
    pushMessages.canAskForPermission(),
  ]);
  return { choice, isAllowed: permission !== 0, canAsk };
}
