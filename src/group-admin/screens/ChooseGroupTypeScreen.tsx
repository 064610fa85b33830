import { useState } from 'react';
import { View } from 'react-native';
import { handBack } from '@/foundation/navigation/hand-back';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { groupTypes } from '@/foundation/options/groups';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { Container } from '@/ui/layout/grid';
import { RadioRow } from '../components/RadioRow';

export default function ChooseGroupTypeScreen({ navigation, route: { params } }: ScreenProps<'ChooseGroupType'>) {
  const [selected, setSelected] = useState(params.selectedItem);
  const save = () => selected && handBack(navigation, () => params.onSave(selected));
  useHeaderButton(navigation, save, { disabled: !selected });

  return (
    <Container>
      <View aria-label="Group Type" role="radiogroup">
        {groupTypes.map(({ label, value }) => (
          <RadioRow checked={value === selected} key={value} label={label} onPress={() => setSelected(value)} />
        ))}
      </View>
    </Container>
  );
}
