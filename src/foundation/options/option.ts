/** One choice of a picker or filter: what the screen shows, and the enum's value behind it. */
export interface OptionItem<Value extends string | number = string | number> {
  readonly label: string;
  readonly value: Value;
}
