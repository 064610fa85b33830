import type { KeyboardTypeOptions } from 'react-native';

/** What a text field takes. */
export type FieldKind = 'text' | 'password' | 'email' | 'number';

const KEYBOARDS: { [Kind in FieldKind]?: KeyboardTypeOptions } = { email: 'email-address', number: 'numeric' };

export const keyboardOf = (kind: FieldKind): KeyboardTypeOptions => KEYBOARDS[kind] ?? 'default';

/** Addresses and passwords are typed as they are: no keyboard may begin them with a capital. */
export const capitalsOf = (kind: FieldKind) => (kind === 'email' || kind === 'password' ? 'none' : undefined);
