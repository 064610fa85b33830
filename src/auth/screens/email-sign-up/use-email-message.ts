import { useEffect, useState } from 'react';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { emailAddressValidation } from '@/foundation/text/validators';
import { useDebounced } from '@/ui/inputs/use-debounced';
import { changeAuthError, EMAIL_INVALID_ERROR } from '../../actions';

const formatErrorOf = (email: string) => {
  const isUnfinished = !email.includes('@') || !email.includes('.');
  return isUnfinished || emailAddressValidation(email) ? '' : 'Please enter a valid email address';
};

/** The message under the e-mail field: the server's error, or a format check after a pause in typing. */
export function useEmailMessage(email: string) {
  const dispatch = useAppDispatch();
  const error = useAppSelector((state) => state.auth.error);
  const settled = useDebounced(email);
  const [message, setMessage] = useState('');

  // biome-ignore lint/correctness/useExhaustiveDependencies: the server's error stays until the e-mail changes
  useEffect(() => {
    if (!settled) return;
    setMessage(formatErrorOf(settled));
    if (error) dispatch(changeAuthError(''));
  }, [settled]);
  useEffect(() => {
    // `EMAIL_INVALID_ERROR` is a code left in the store by the login screen, not a message to show.
    if (error && error !== EMAIL_INVALID_ERROR) setMessage(error);
  }, [error]);
  return message;
}
