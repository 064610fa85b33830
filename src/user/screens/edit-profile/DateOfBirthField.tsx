import { useState } from 'react';
import { View } from 'react-native';
import { readUTC } from '@/foundation/time/zones';
import { CustomPicker } from '@/ui/inputs/CustomPicker';
import { DatePickerModal } from '@/ui/pickers/DatePickerModal';
import { dateOfBirthOn, formatDateOfBirth } from '../../date-of-birth';

interface DateOfBirthFieldProps {
  value: string | null;
  onChange: (dateOfBirth: string) => void;
}

export function DateOfBirthField({ value, onChange }: DateOfBirthFieldProps) {
  const [isOpen, setOpen] = useState(false);
  const [today] = useState(() => new Date());
  return (
    <View>
      <CustomPicker
        onPress={() => setOpen(true)}
        title="Date of Birth"
        type="static"
        value={value ? formatDateOfBirth(value, 'MMMM D, YYYY') : undefined}
      />
      <DatePickerModal
        isVisible={isOpen}
        maximumDate={today}
        mode="date"
        onBackdropPress={() => setOpen(false)}
        onChange={(_event, day) => onChange(dateOfBirthOn(day))}
        value={value ? readUTC(value) : today}
      />
    </View>
  );
}
