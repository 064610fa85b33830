/** A `<button>` may hold no other one, so this is a plain element that is given the role of a button. */
export const outerButton = {
  ref: (element: unknown) => {
    if (element instanceof HTMLElement) element.setAttribute('role', 'button');
  },
};
