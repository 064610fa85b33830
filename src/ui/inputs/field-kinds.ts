import type { KeyboardTypeOptions } from 'react-native';
import { latinDigits } from '@/foundation/text/digits';

/** What a text field takes. */
export type FieldKind = 'text' | 'password' | 'email' | 'number';

const KEYBOARDS: { [Kind in FieldKind]?: KeyboardTypeOptions } = { email: 'email-address', number: 'numeric' };

const FOR_NUMBERS: (KeyboardTypeOptions | undefined)[] = ['numeric', 'number-pad', 'decimal-pad', 'phone-pad'];

/** What a field with this keyboard takes from the typed text. Names and other free texts stay as they are typed. */
export const takenText = (typed: string, keyboard: KeyboardTypeOptions | undefined): string =>
  FOR_NUMBERS.includes(keyboard) ? latinDigits(typed) : typed;

export const keyboardOf = (kind: FieldKind): KeyboardTypeOptions => KEYBOARDS[kind] ?? 'default';

/** Addresses and passwords are typed as they are: no keyboard may begin them with a capital. */
export const capitalsOf = (kind: FieldKind) => (kind === 'email' || kind === 'password' ? 'none' : undefined);
