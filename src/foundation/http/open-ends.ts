import { readAllAgain } from '@/foundation/navigation/read-again';
import { UncheckedWrite } from './failure';

/** The error for a write of which nobody knows whether it was carried out. All that may show its effect is then read again. */
export function openEnd(message: string): UncheckedWrite {
  readAllAgain();
  return new UncheckedWrite(message);
}
