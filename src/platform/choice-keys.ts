/** Lets the keyboard press checkboxes, radios and tabs, and move among them. A phone's keyboard does so on its own. */
export function enableChoiceKeys() {}
