import { useState } from 'react';
import { UnitField, type UnitFieldProps } from './UnitField';

/** @unused A number with its unit that reads differently from what is typed, such as a height in feet and inches. */
export function UnitPickerMasking({ maskingValue, ...rest }: UnitFieldProps & { maskingValue: string }) {
  const [focused, setFocused] = useState(false);
  return (
    <UnitField
      {...rest}
      inUse={focused || rest.value > 0}
      mask={maskingValue}
      onFocusChange={setFocused}
      titleWidth={56}
    />
  );
}
