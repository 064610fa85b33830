/*
 * Shows a number as a static field and opens a wheel to change it. The value belongs to the caller
 * and is reported through `onChange`; the component's own state is just whether the wheel is open.
 */
import { useState } from 'react';
import { dismissKeyboard } from '@/platform/keyboard';
import { FeeInput } from '@/ui/inputs/FeeInput';
import { ScrollPickerModal } from '@/ui/pickers/ScrollPickerModal';
import { WheelItem } from '@/ui/pickers/Wheel';

interface WheelFieldProps {
  title: string;
  value: number;
  onChange: (value: number) => void;
  /** The wheel counts from one `step` up to this. */
  max: number;
  step?: number;
  /**
   * Appended without a space, so 60 with "min" reads "60min".
   */
  unit?: string;
  disabled?: boolean;
}

/** A number that is picked on a wheel. */
export function WheelField({ title, value, onChange, max, step = 1, unit = '', disabled }: WheelFieldProps) {
  const [isOpen, setOpen] = useState(false);
  // A `max` of 180 with a `step` of 5 gives 36 entries, 5 to 180; zero is not offered. `max`
  // should be a multiple of `step`, as a fractional length is cut off and the wheel would end
  // below `max`.
  const numbers = Array.from({ length: max / step }, (_none, index) => (index + 1) * step);
  const open = () => {
    // A text field of the same form may still have the keyboard open, which would compete with the
    // wheel for the screen.
    dismissKeyboard();
    setOpen(true);
  };
  return (
    <>
      <FeeInput disabled={disabled} onPress={open} title={title} type="static" value={`${value}${unit}`} />
      <ScrollPickerModal
        accessibilityLabel={title}
        isVisible={isOpen}
        onBackdropPress={() => setOpen(false)}
        onValueChange={(picked) => onChange(Number(picked))}
        selectedValue={value}
      >
        {numbers.map((number) => (
          <WheelItem key={number} label={`${number}${unit}`} value={number} />
        ))}
      </ScrollPickerModal>
    </>
  );
}
