/** Native inputs and buttons handle the space bar already. */
const CHOICES = ':is([role=checkbox], [role=radio], [role=switch], [role=tab]):not(input, button)';

/** Lets the space bar press whatever has the role of a checkbox, radio or tab: `Pressable` does so for buttons only. */
export function enableSpaceKey() {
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
