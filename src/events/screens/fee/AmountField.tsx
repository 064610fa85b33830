/*
 * Connects the shared fee input to the rules for editing an amount. The owner holds the text, so
 * focus, typing and blur all report their result through `onChange`.
 */
import { adjustFeeInput, feeDisplayToEditing, feeEditingToDisplay, LONGEST_AMOUNT } from '@/payments/shared/fee-editor';
import { FeeInput } from '@/ui/inputs/FeeInput';
import { ContainerSection } from '@/ui/layout/grid';

interface AmountFieldProps {
  /** In dollars. */
  value: string;
  onChange: (text: string) => void;
  caption?: string;
}

/** A plain number while it is typed, and with two decimals otherwise. */
export function AmountField({ value, onChange, caption }: AmountFieldProps) {
  // If `adjustFeeInput` gives null or undefined, the current value is reported again, which
  // discards what was typed.
  return (
    <ContainerSection rowMarginBottom={1} rowMarginTop={3}>
      <FeeInput
        caption={caption}
        maxLength={LONGEST_AMOUNT}
        onBlur={() => onChange(feeEditingToDisplay(value))}
        onChangeText={(typed) => onChange(adjustFeeInput(typed) ?? value)}
        onFocus={() => onChange(feeDisplayToEditing(value))}
        value={value}
      />
    </ContainerSection>
  );
}
