import { useState } from 'react';
import { CustomPicker } from '@/ui/inputs/CustomPicker';
import { ScrollPickerModal } from '@/ui/pickers/ScrollPickerModal';
import { WheelItem } from '@/ui/pickers/Wheel';

interface NumberFieldProps {
  title: string;
  value: number;
  choices: number[];
  onChange: (value: number) => void;
}

export function NumberField({ title, value, choices, onChange }: NumberFieldProps) {
  const [found, setFound] = useState<number>();
  // The stored number stays on the wheel, even if it is no longer offered: a mere look at the wheel must not change it.
  const onWheel = [...new Set([...choices, found ?? value])].sort((one, other) => one - other);

  return (
    <>
      <CustomPicker onPress={() => setFound(value)} title={title} type="static" value={String(value)} />
      <ScrollPickerModal
        accessibilityLabel={title}
        isVisible={found !== undefined}
        onBackdropPress={() => setFound(undefined)}
        onValueChange={(picked) => onChange(Number(picked))}
        selectedValue={value}
      >
        {onWheel.map((choice) => (
          <WheelItem key={choice} label={String(choice)} value={choice} />
        ))}
      </ScrollPickerModal>
    </>
  );
}
