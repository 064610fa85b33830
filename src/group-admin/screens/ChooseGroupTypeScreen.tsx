/*
 * Lets the user pick one group type from a radio list and hands it back to the screen that opened
 * this one. A press on a row changes only the local selection, which starts from the route's
 * selectedItem; the route's onSave runs when the header button is pressed, so leaving any other
 * way reports nothing.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { handBack } from '@/foundation/navigation/hand-back';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { groupTypes } from '@/foundation/options/groups';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { Container } from '@/ui/layout/grid';
import { RadioButton } from '@/ui/marks/RadioButton';
import { TextBody } from '@/ui/text/texts';

export default function ChooseGroupTypeScreen({ navigation, route: { params } }: ScreenProps<'ChooseGroupType'>) {
  const [selected, setSelected] = useState(params.selectedItem);
  // The check matches the button's disabled condition and also narrows the type, so onSave
  // receives an actual choice and not undefined.
  const save = () => selected && handBack(navigation, () => params.onSave(selected));
  useHeaderButton(navigation, save, { disabled: !selected });

  return (
    <Container>
      <View aria-label="Group Type" role="radiogroup">
        {groupTypes.map(({ label, value }) => (
          <Pressable
            aria-checked={value === selected}
            key={value}
            onPress={() => setSelected(value)}
            role="radio"
            style={styles.row}
          >
            <RadioButton checked={value === selected} />
            <TextBody>{label}</TextBody>
          </Pressable>
        ))}
      </View>
    </Container>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48, paddingHorizontal: SectionMargin },
});
