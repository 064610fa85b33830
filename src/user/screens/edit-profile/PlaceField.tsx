import { useState } from 'react';
import { View } from 'react-native';
import type { EUserLocation } from '@/foundation/enums';
import { CustomPicker } from '@/ui/inputs/CustomPicker';
import { LocationSelector } from '@/ui/places/LocationSelector';
import type { UserLocationInfo } from '../../records';
import { toUserLocation } from '../../user-location';

interface PlaceFieldProps {
  title: string;
  locationType: EUserLocation;
  value?: UserLocationInfo;
  onChange: (place: UserLocationInfo) => void;
}

export function PlaceField({ title, locationType, value, onChange }: PlaceFieldProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <View>
      <CustomPicker iconType="right" onPress={() => setOpen(true)} title={title} type="static" value={value?.address} />
      <LocationSelector
        close={() => setOpen(false)}
        getLocation={(place) => onChange(toUserLocation(place, locationType))}
        isVisible={isOpen}
      />
    </View>
  );
}
