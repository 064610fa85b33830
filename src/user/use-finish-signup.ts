import { useCallback } from 'react';
import { SET_USER_READY } from '@/foundation/common/app-state-actions';
import { navigateWhenAvailable } from '@/foundation/navigation/service';
import { quietly } from '@/foundation/storage/quietly';
import { setCurrentSignupStage } from '@/foundation/storage/signup-stage';
import { action } from '@/foundation/store/actions';
import { useAppDispatch } from '@/foundation/store/hooks';
import { askForTracking } from '@/platform/tracking';
import { takeRedirectTarget } from '@/startup/redirect-target';
import { REGISTER_DEVICE_REQUEST } from './actions';

/** The common end of the steps after a sign-up: `finishSignup()` brings the user to the tabs, or to what had led to the app. */
export function useFinishSignup() {
  const dispatch = useAppDispatch();
  return useCallback(
    async function finishSignup() {
      await setCurrentSignupStage(null);
      dispatch(action(SET_USER_READY, { ready: true }));
      const target = await takeRedirectTarget();
      if (target) void navigateWhenAvailable(target.name, target.params);
      await quietly(askForTracking());
      dispatch(action(REGISTER_DEVICE_REQUEST));
    },
    [dispatch],
  );
}
