import { type AlertButton, type AlertOptions, showAlert } from '@/platform/alert';

/** Shows the system's alert and returns at once; without buttons it has the system's own one. */
export const handleAlert = (title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions): void =>
  showAlert(title, message, buttons, options);
