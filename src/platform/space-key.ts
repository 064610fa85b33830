/** Lets the space bar press checkboxes, radios and tabs. A phone's keyboard does so on its own. */
export function enableSpaceKey() {}
