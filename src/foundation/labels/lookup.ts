import type { OptionItem } from '@/foundation/options/option';

/** Makes the function that finds a value's option, or "-" with the fallback value for a missing or unknown one. */
export function lookup<Value extends string | number, Fallback extends string | number | null>(
  options: readonly OptionItem<Value>[],
  fallback: Fallback,
) {
  return (value: string | number | null | undefined): { readonly label: string; readonly value: Value | Fallback } =>
    options.find((option) => option.value === value) ?? { label: '-', value: fallback };
}
