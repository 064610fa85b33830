/*
 * Shows the chosen place in a row, which opens a `PlaceSelector` when pressed. The selector
 * reports the place and its name separately, and both are joined into one `EventPlace` for
 * `onChange`. The row shows the name, or the address if the name is empty.
 */
import { useState } from 'react';
import { CustomPicker } from '@/ui/inputs/CustomPicker';
import { PlaceSelector } from '@/ui/places/PlaceSelector';
import type { EventPlace } from '../../../records';

interface LocationFieldProps {
  value?: EventPlace;
  onChange: (place: EventPlace) => void;
}

/**
 * As a title it appears only once there is an address.
 */
const NAME = 'Location*';

export function LocationField({ value, onChange }: LocationFieldProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <CustomPicker
        detail={value?.address}
        header={NAME}
        iconType="right"
        onPress={() => setOpen(true)}
        placeholder={NAME}
        placeholderColor="gray5"
        title={value?.address ? NAME : ''}
        type="static"
        value={value?.placeName || value?.address}
      />
      <PlaceSelector
        close={() => setOpen(false)}
        getPlace={(place, placeName) => onChange({ ...place, placeName })}
        isVisible={isOpen}
      />
    </>
  );
}
