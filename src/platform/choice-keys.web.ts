/** Native inputs and buttons handle the space bar already. */
const CHOICES = ':is([role=checkbox], [role=radio], [role=switch], [role=tab]):not(input, button)';
const STEPS: Partial<Record<string, number>> = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 };

export function enableChoiceKeys() {
  pressBySpaceBar();
  document.addEventListener('keydown', moveByArrow);
}

/** Presses whatever has the role of a checkbox, radio or tab: `Pressable` does so for buttons only. */
function pressBySpaceBar() {
  let held: HTMLElement | undefined;
  document.addEventListener('keydown', (event) => {
    const { key, target } = event;
    if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches(CHOICES)) return;
    // The page would scroll.
    event.preventDefault();
    held = target;
  });
  document.addEventListener('keyup', ({ key, target }) => {
    if (key !== ' ') return;
    if (target === held) held.click();
    held = undefined;
  });
}

/** Screen readers tell their users to move among tabs and radios by the arrow keys. This only moves the focus. */
function moveByArrow(event: KeyboardEvent) {
  const { key, target, altKey, ctrlKey, metaKey } = event;
  const step = STEPS[key];
  // With such a key held down, an arrow is the browser's: it leads back, for one.
  if (!step || altKey || ctrlKey || metaKey || !(target instanceof HTMLElement)) return;
  const role = target.getAttribute('role');
  if (role !== 'tab' && role !== 'radio') return;
  const group = target.closest('[role=tablist], [role=radiogroup]') ?? target.parentElement;
  const choices = [...(group?.querySelectorAll<HTMLElement>(`[role=${role}]:not([aria-disabled=true])`) ?? [])];
  event.preventDefault();
  choices.at((choices.indexOf(target) + step) % choices.length)?.focus();
}
