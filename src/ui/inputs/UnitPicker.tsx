/*
 * Draws a `UnitField` that counts as in use unless its value is 0, and a caption below it if there
 * is one.
 */
import { TextCaption } from '@/ui/text/texts';
import { UnitField, type UnitFieldProps } from './UnitField';

interface UnitPickerProps extends UnitFieldProps {
  unitPosition?: 'left' | 'right';
  caption?: string;
}

/** @unused A number with its unit. */
export function UnitPicker({ caption, ...rest }: UnitPickerProps) {
  return (
    <>
      <UnitField {...rest} inUse={rest.value !== 0} titleWidth={64} />
      {caption ? <TextCaption>{caption}</TextCaption> : null}
    </>
  );
}
