import { useState } from 'react';
import { View } from 'react-native';
import { birthdayOf, dateOfBirthOn } from '@/foundation/time/date-of-birth';
import { useToday } from '@/foundation/time/use-now';
import { CustomPicker } from '@/ui/inputs/CustomPicker';
import { DatePickerModal } from '@/ui/pickers/DatePickerModal';

interface DateOfBirthFieldProps {
  value: string | null;
  onChange: (dateOfBirth: string) => void;
}

export function DateOfBirthField({ value, onChange }: DateOfBirthFieldProps) {
  const [isOpen, setOpen] = useState(false);
  const today = useToday();
  const birthday = birthdayOf(value);
  return (
    <View>
      <CustomPicker
        onPress={() => setOpen(true)}
        title="Date of Birth"
        type="static"
        value={birthday?.format('MMMM D, YYYY')}
      />
      <DatePickerModal
        isVisible={isOpen}
        maximumDate={today}
        mode="date"
        onBackdropPress={() => setOpen(false)}
        onChange={(_event, day) => onChange(dateOfBirthOn(day))}
        value={birthday?.toDate() ?? today}
      />
    </View>
  );
}
