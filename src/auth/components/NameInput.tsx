import type { ComponentProps } from 'react';
import { CustomInput } from '@/ui/inputs/CustomInput';

const PARTS = {
  first: { autoComplete: 'given-name', placeholder: 'First Name' },
  last: { autoComplete: 'family-name', placeholder: 'Last Name' },
} as const;

type NameInputProps = ComponentProps<typeof CustomInput> & { part: keyof typeof PARTS };

/** The field for one part of a new user's name, which the phone offers to fill in. */
export function NameInput({ part, ...props }: NameInputProps) {
  return <CustomInput autoCapitalize="words" dynamicHeader {...PARTS[part]} {...props} />;
}
