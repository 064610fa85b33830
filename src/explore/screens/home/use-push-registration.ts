import { useEffect } from 'react';
import { registerNotificationsAction } from '@/auth/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { useLater } from '@/ui/page/use-later';
import { profileOf } from '@/user/selectors';

/** The registration may ask for the phone's permission, and that should not be the first thing that people see. */
const SETTLED_IN_MS = 5000;

/** Registers the phone for push messages, a while after each reading of the profile. */
export function usePushRegistration(): void {
  const dispatch = useAppDispatch();
  const later = useLater();
  const profile = useAppSelector(profileOf);
  useEffect(() => {
    if (profile) later(() => dispatch(registerNotificationsAction()), SETTLED_IN_MS);
  }, [profile, later, dispatch]);
}
