import { readAllAgain } from '@/foundation/navigation/read-again';
import { UncheckedWrite } from './failure';

/** The error for a write that may or may not have been carried out. It has the app read again all that may show the effect. */
export function openEnd(message: string): UncheckedWrite {
  readAllAgain();
  return new UncheckedWrite(message);
}
