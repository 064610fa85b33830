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
  const [isOpen, setOpen] = useState(false);
  // If the value is not among the choices, the wheel shows the first one but fires no change until it is turned.
  const onWheel = choices.includes(value) ? value : (choices[0] ?? value);
  const close = () => {
    setOpen(false);
    if (onWheel !== value) onChange(onWheel);
  };

  return (
    <>
      <CustomPicker onPress={() => setOpen(true)} title={title} type="static" value={String(value)} />
      <ScrollPickerModal
        accessibilityLabel={title}
        isVisible={isOpen}
        onBackdropPress={close}
        onValueChange={(picked) => onChange(Number(picked))}
        selectedValue={onWheel}
      >
        {choices.map((choice) => (
          <WheelItem key={choice} label={String(choice)} value={choice} />
        ))}
      </ScrollPickerModal>
    </>
  );
}
