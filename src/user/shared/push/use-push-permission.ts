import { useEffect } from 'react';
import { useAppSelector } from '@/foundation/store/hooks';
import { watchReturn } from '@/platform/foreground';
import { pushMessages } from '@/platform/push-messages';
import { usePageData } from '@/ui/page/use-page-data';

/** The status of the permission for push messages, 0 for none; undefined until it is known. */
export function usePushPermission(): number | undefined {
  // The token is stored right after the app's own permission prompt, so a new token means that the status may have
  // changed.
  const deviceToken = useAppSelector(({ common }) => common.deviceToken);
  const { value, reload } = usePageData('permission', pushMessages.getPermission);
  useEffect(() => {
    if (deviceToken) void reload();
    return watchReturn(reload);
  }, [deviceToken, reload]);
  return value;
}
