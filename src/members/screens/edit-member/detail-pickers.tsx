/*
 * Two controlled fields, one for a birthday and one for a gender. The value comes in as a prop,
 * and a choice goes out through onChange without being kept here. If editable is false, the same
 * label appears in a viewer instead. The one piece of state is whether the date picker is open.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { EGenderV510 } from '@/foundation/enums';
import { getGenderV510 } from '@/foundation/labels/option-labels';
import { genderV510Types } from '@/foundation/options/audience';
import { birthdayOf, dateOfBirthOn } from '@/foundation/time/date-of-birth';
import { useToday } from '@/foundation/time/use-now';
import { CustomPicker } from '@/ui/inputs/CustomPicker';
import { DatePickerModal } from '@/ui/pickers/DatePickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { PickerViewer } from '../../components/fields';

interface PickerProps<Value> {
  value: Value;
  onChange: (value: Value) => void;
  editable?: boolean;
}

/**
 * Where the picker starts if there is no birthday: 1 January 2000, as months count from 0. It is
 * no value of the field, whose label stays empty.
 */
const DEFAULT_BIRTHDAY = new Date(2000, 0, 1);

export function BirthdayPicker({ value, onChange, editable = true }: PickerProps<string | null>) {
  // A press on the field opens the picker and a press on the backdrop closes it. Choosing a day
  // only reports the value and leaves it open.
  const [isOpen, setOpen] = useState(false);
  const today = useToday();
  const birthday = birthdayOf(value);
  const label = birthday?.format('MM/DD/YYYY');
  if (!editable) return <PickerViewer label={label} title="Date of Birth" />;
  return (
    <View>
      <CustomPicker onPress={() => setOpen(true)} title="Date of Birth" type="static" value={label} />
      <DatePickerModal
        isVisible={isOpen}
        maximumDate={today}
        mode="date"
        onBackdropPress={() => setOpen(false)}
        onChange={(_event, day) => onChange(dateOfBirthOn(day))}
        value={birthday?.toDate() ?? DEFAULT_BIRTHDAY}
      />
    </View>
  );
}

/**
 * Both margins may be left out. They are undefined then, and the wrapping view gets no margin.
 */
export function MembersGenderPicker(props: PickerProps<EGenderV510> & { marginTop?: number; marginBottom?: number }) {
  const { value, onChange, editable = true, marginTop, marginBottom } = props;
  const label = getGenderV510(value).label;
  return (
    <View style={{ marginTop, marginBottom }}>
      {editable ? (
        <CustomPicker header="Gender" title="Gender" value={label}>
          {genderV510Types.map((gender) => (
            <PickerModalItem key={gender.value} label={gender.label} onPress={() => onChange(gender.value)} />
          ))}
        </CustomPicker>
      ) : (
        <PickerViewer label={label} title="Gender" />
      )}
    </View>
  );
}
