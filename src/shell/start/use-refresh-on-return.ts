import { useEffect, useRef } from 'react';
import type { AppStateStatus } from 'react-native';
import { APP_FORCE_REFRESH_REQUEST, HYDRATE_SCREEN_REQUEST } from '@/foundation/common/actions';
import { noteFailure } from '@/foundation/reporting/faults';
import { getNextState, setNextState } from '@/foundation/storage/app-state';
import { quietly } from '@/foundation/storage/quietly';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { checkForAppUpdate } from '@/platform/app-updates';
import { watchAppState } from '@/platform/foreground';

const LONG_ABSENCE_MS = 600_000;

/** Whether the app comes back from the background after so long that its data is old. */
async function isBackAfterLongAbsence(state: AppStateStatus, now: number) {
  // Read before the new state is stored, so that it returns the previous one.
  const last = getNextState();
  setNextState(state, now).catch(noteFailure);
  const before = await quietly(last);
  return state === 'active' && before?.state === 'background' && now - Number(before.createdAt) > LONG_ABSENCE_MS;
}

/** Reloads the app's data after a long time in the background, and when the network comes back. */
export function useRefreshOnReturn() {
  const dispatch = useAppDispatch();
  const reachable = useAppSelector((state) => state.common.isInternetReachable);
  const wasReachable = useRef(reachable);

  useEffect(() => {
    return watchAppState(async (state) => {
      if (state === 'active') checkForAppUpdate();
      if (await isBackAfterLongAbsence(state, Date.now())) dispatch(action(HYDRATE_SCREEN_REQUEST));
    });
  }, [dispatch]);

  useEffect(() => {
    if (wasReachable.current === false && reachable) dispatch(action(APP_FORCE_REFRESH_REQUEST));
    wasReachable.current = reachable;
  }, [reachable, dispatch]);
}
