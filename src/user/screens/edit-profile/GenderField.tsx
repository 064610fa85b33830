import { EGender } from '@/foundation/enums';
import type { OptionItem } from '@/foundation/options/option';
import { CustomPicker } from '@/ui/inputs/CustomPicker';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';

interface GenderFieldProps {
  value: EGender | null;
  onChange: (gender: EGender | null) => void;
}

const GENDERS: readonly OptionItem<EGender>[] = [
  { label: 'Male', value: EGender.Male },
  { label: 'Female', value: EGender.Female },
  { label: 'Nonbinary', value: EGender.NonBinary },
  { label: 'Prefer not to say', value: EGender.PreferNotToSay },
];

export function GenderField({ value, onChange }: GenderFieldProps) {
  return (
    <CustomPicker header="Gender" title="Gender" value={GENDERS.find((gender) => gender.value === value)?.label}>
      {GENDERS.map((gender) => (
        <PickerModalItem key={gender.value} label={gender.label} onPress={() => onChange(gender.value)} />
      ))}
      <PickerModalItem label="Remove" onPress={() => onChange(null)} />
    </CustomPicker>
  );
}
