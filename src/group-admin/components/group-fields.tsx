import { useState } from 'react';
import { View } from 'react-native';
import { EAgeGroup } from '@/foundation/enums';
import { getGenderCompositionHelper, getGroupTypeHelper } from '@/foundation/labels/option-labels';
import { navigate } from '@/foundation/navigation/service';
import { genderTypes } from '@/foundation/options/audience';
import type { PlaceInfo } from '@/foundation/places/place';
import { CustomPicker, type CustomPickerProps } from '@/ui/inputs/CustomPicker';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { LocationSelector } from '@/ui/places/LocationSelector';
import type { GroupDetails } from './group-details';

// The rows that the wizard and the editor of a group share.

interface ChoiceFieldProps extends Omit<CustomPickerProps, 'title'> {
  title: string;
}

/** A grey placeholder until there is a value, then the title over it. With `onPress` it opens no picker of its own. */
export function ChoiceField({ title, placeholder = title, ...rest }: ChoiceFieldProps) {
  return (
    <CustomPicker
      {...rest}
      {...(rest.onPress && { type: 'static', iconType: 'right' })}
      placeholder={placeholder}
      placeholderColor="gray5"
      title={rest.value ? title : ''}
    />
  );
}

export function LocationField({ value, onChange }: { value?: PlaceInfo; onChange: (place: PlaceInfo) => void }) {
  const [isOpen, setOpen] = useState(false);
  return (
    <View>
      <ChoiceField onPress={() => setOpen(true)} title="Location*" value={value?.address} />
      <LocationSelector autoFocus close={() => setOpen(false)} getLocation={onChange} isVisible={isOpen} />
    </View>
  );
}

interface DetailFieldsProps {
  details: Partial<GroupDetails>;
  /** Gets the one detail that was chosen. */
  onChange: (chosen: Partial<GroupDetails>) => void;
}

const AGES = [EAgeGroup.Adult, EAgeGroup.Youth, EAgeGroup.Mixed];

export function DetailFields({
  details: { sports = [], groupType, ageGroup, genderGroup },
  onChange,
}: DetailFieldsProps) {
  const chooseSports = () =>
    navigate('ChooseSport', { selectedTypes: sports, multiple: true, onSave: (sports) => onChange({ sports }) });
  const chooseType = () =>
    navigate('ChooseGroupType', { selectedItem: groupType, onSave: (groupType) => onChange({ groupType }) });

  return (
    <View>
      <ChoiceField onPress={chooseSports} title="Sports Type*" value={sports.map(({ name }) => name).join(', ')} />
      <ChoiceField onPress={chooseType} title="Group Type*" value={groupType && getGroupTypeHelper(groupType).label} />
      <ChoiceField header="Age" title="Age*" value={ageGroup}>
        {AGES.map((age) => (
          <PickerModalItem key={age} label={age} onPress={() => onChange({ ageGroup: age })} />
        ))}
      </ChoiceField>
      <ChoiceField header="Gender" title="Gender*" value={genderGroup && getGenderCompositionHelper(genderGroup).label}>
        {genderTypes.map(({ label, value }) => (
          <PickerModalItem key={value} label={label} onPress={() => onChange({ genderGroup: value })} />
        ))}
      </ChoiceField>
    </View>
  );
}
