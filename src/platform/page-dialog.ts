import { recoverFocus } from './focus';
import { watchHardwareBack } from './hardware-back';
import { guardPresses, guardUncovered } from './PressGuard';

/** For the browser: an element with its content, which is taken as text and never as markup. */
export function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  content: (Node | string)[],
  attributes: Record<string, string> = {},
): HTMLElementTagNameMap[Tag] {
  const made = document.createElement(tag);
  for (const [name, value] of Object.entries(attributes)) made.setAttribute(name, value);
  made.append(...content);
  return made;
}

/** For the browser: opens a dialog over everything that the app shows. The Back button counts as Escape. */
export function openDialog(dialog: HTMLDialogElement, onEscape: () => void): void {
  // A modal dialog lies above everything in the window. The body is the phone's frame: cover that, not the window.
  dialog.style.width = `${document.body.clientWidth}px`;
  dialog.style.height = `${document.body.clientHeight}px`;
  // Keep key events from the app underneath, whose modals close on the keyup of Escape.
  dialog.addEventListener('keydown', (event) => {
    event.stopPropagation();
    if (event.key === 'Escape') event.preventDefault();
  });
  dialog.addEventListener('keyup', (event) => {
    event.stopPropagation();
    if (event.key === 'Escape') onEscape();
  });
  const stopWatching = watchHardwareBack(() => {
    // The `close` event fires a moment after the dialog has closed.
    if (!dialog.open) return false;
    onEscape();
    return true;
  }, 'modal');
  dialog.addEventListener('close', () => {
    stopWatching();
    recoverFocus();
    guardUncovered();
  });
  document.body.append(dialog);
  dialog.showModal();
  guardPresses();
}
