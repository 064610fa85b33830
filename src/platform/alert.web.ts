import type { AlertButton, AlertOptions } from './alert';

export type { AlertButton, AlertOptions } from './alert';

export function showAlert(title: string, message?: string, buttons?: AlertButton[], _options?: AlertOptions): void {
  globalThis.alert?.([title, message].filter(Boolean).join('\n'));
  buttons?.at(-1)?.onPress?.();
}
