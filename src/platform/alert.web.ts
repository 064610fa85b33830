import type { AlertButton, AlertOptions } from './alert';
import { element, openDialog } from './page-dialog';

export type { AlertButton, AlertOptions } from './alert';

interface Question {
  title: string;
  message?: string;
  buttons: AlertButton[];
  options: AlertOptions;
}

const STYLE = `
.system-alert { position: fixed; inset: 0; margin: auto; max-width: 100%; max-height: 100%; box-sizing: border-box;
  padding: 24px; border: 0; border-radius: inherit; background: #0006; display: grid; place-items: center;
  font-family: -apple-system, BlinkMacSystemFont, "Segoe UI", Roboto, Helvetica, Arial, sans-serif; color: #000;
  animation: system-alert 0.15s ease-out; }
.system-alert::backdrop { background: none; }
.system-alert-box { width: 270px; max-width: 100%; max-height: 100%; display: flex; flex-direction: column;
  border-radius: 14px; overflow: hidden; background: #f9f9f9; text-align: center; }
.system-alert section { padding: 20px 16px; overflow-y: auto; overflow-wrap: anywhere; }
.system-alert h2 { margin: 0; font-size: 17px; line-height: 22px; font-weight: 600; }
.system-alert p { margin: 4px 0 0; font-size: 13px; line-height: 18px; white-space: pre-line; user-select: text; }
.system-alert footer { display: flex; flex-wrap: wrap; gap: 1px; padding-top: 1px; background: #d1d1d6; }
.system-alert button { flex: 1 1 40%; min-height: 44px; padding: 8px; border: 0; background: #f9f9f9; color: #007aff;
  font: inherit; font-size: 17px; cursor: pointer; overflow-wrap: anywhere; }
.system-alert footer:has(:nth-child(3)) button { flex-basis: 100%; }
.system-alert button[data-style="cancel"] { font-weight: 600; }
.system-alert button[data-style="destructive"] { color: #ff3b30; }
.system-alert button:hover, .system-alert button:active { background: #e9e9eb; }
.system-alert button:focus-visible { outline: 2px solid #007aff; outline-offset: -3px; }
@keyframes system-alert { from { opacity: 0; } }
`;

const waiting: Question[] = [];
let open = false;

function showNext(): void {
  const question = waiting.shift();
  open = question !== undefined;
  if (question) show(question);
}

function show({ title, message, buttons, options }: Question): void {
  const answer = (act?: () => void) => {
    // Removed first, so that `close()` below does not answer a second time.
    dialog.removeEventListener('close', dismiss);
    dialog.close();
    dialog.remove();
    try {
      act?.();
    } finally {
      showNext();
    }
  };
  const dismiss = () => answer(options.onDismiss);

  const choices = buttons.map((button) => {
    const choice = element('button', [button.text ?? 'OK'], {
      type: 'button',
      'data-style': button.style ?? 'default',
    });
    choice.addEventListener('click', () => answer(button.onPress));
    return choice;
  });
  const texts = [element('h2', [title], { id: 'system-alert-title' })];
  if (message) texts.push(element('p', [message], { id: 'system-alert-message' }));
  const dialog = element(
    'dialog',
    [
      element('style', [STYLE]),
      // Named, because the guard against double taps lays an element of its own into the dialog, which must stay clear.
      element('div', [element('section', texts), element('footer', choices)], { class: 'system-alert-box' }),
    ],
    {
      class: 'system-alert',
      role: 'alertdialog',
      'aria-labelledby': 'system-alert-title',
      ...(message && { 'aria-describedby': 'system-alert-message' }),
    },
  );

  dialog.addEventListener('close', dismiss);
  dialog.addEventListener('click', ({ target }) => {
    if (target === dialog && options.cancelable) dismiss();
  });
  const harmless = choices[buttons.findIndex(({ style, text }) => style === 'cancel' || text === 'Cancel')];
  openDialog(dialog, () => {
    if (options.cancelable) dismiss();
    else harmless?.click();
  });
  // The key "Enter" must not destroy anything by accident.
  (harmless ?? choices.findLast((choice) => choice.dataset.style !== 'destructive'))?.focus();
}

/** The phone's alert, drawn for the browser. A second one waits until the first is answered. */
export function showAlert(title: string, message?: string, buttons?: AlertButton[], options: AlertOptions = {}): void {
  if (typeof document === 'undefined') return;
  waiting.push({ title, message, buttons: buttons?.length ? buttons : [{}], options });
  if (!open) showNext();
}
