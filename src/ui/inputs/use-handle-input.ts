import { useState } from 'react';

/** The text of one field: spread `base` onto it. */
export function useHandleInput(initialValue = '') {
  const [value, setValue] = useState(initialValue);
  return { base: { value, onChangeText: setValue }, setValue };
}
