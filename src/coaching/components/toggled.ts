/** Takes a chosen value out, or adds it at the end: the list keeps the order of choosing. */
export const toggled = <Value>(chosen: Value[], value: Value): Value[] =>
  chosen.includes(value) ? chosen.filter((other) => other !== value) : [...chosen, value];
