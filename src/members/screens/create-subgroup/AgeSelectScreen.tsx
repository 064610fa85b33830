/*
 * Shows a radio list with one entry for adults and one for each offered youth group. The entry
 * that fits the params is marked at first. A press on another entry is held in local state, and
 * the header button hands it back through the two setters in the params.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { EAgeGroup, type EYouthGroup } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import { getYouthLabel, OFFERED_YOUTH_GROUPS } from '@/foundation/labels/youth-years';
import { handBack } from '@/foundation/navigation/hand-back';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { useThisYear } from '@/foundation/time/use-now';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { Container } from '@/ui/layout/grid';
import CheckBox from '@/ui/marks/CheckBox';
import { TextBody } from '@/ui/text/texts';

interface AgeChoice {
  age: EAgeGroup;
  youthGroup?: EYouthGroup;
}

/**
 * Built once for the module, because the entries are compared by identity. A new list in each
 * render would no longer contain the picked object, and its mark would vanish.
 */
const CHOICES: AgeChoice[] = [
  { age: EAgeGroup.Adult },
  ...OFFERED_YOUTH_GROUPS.map((youthGroup) => ({ age: EAgeGroup.Youth, youthGroup })),
];

/** Chooses a subgroup's age: adults, or one youth year. */
export default function AgeSelectScreen({ navigation, route: { params } }: ScreenProps<'AgeSelect'>) {
  // Adult fits by age alone, a youth entry only together with its group. If nothing fits, as when
  // no age was chosen yet, no entry is marked.
  const given = CHOICES.find(
    ({ age, youthGroup }) => age === params.age && (!youthGroup || youthGroup === params.youthGroup),
  );
  // Undefined until the user changes the choice.
  const [picked, setPicked] = useState<AgeChoice>();
  // Returning to the given entry after another one still counts as picked, so the button stays
  // enabled.
  const chosen = picked ?? given;
  const thisYear = useThisYear();

  const done = () => {
    if (!picked) return;
    // Both setters are called for either kind of age. For Adult the second one gets undefined,
    // which clears a youth year chosen earlier.
    handBack(navigation, () => {
      params.setAgeGroup(picked.age);
      params.setYouthGroup(picked.youthGroup);
    });
  };
  useHeaderButton(navigation, done, { disabled: !picked });

  return (
    <Container>
      <View aria-label="Age" role="radiogroup">
        {CHOICES.map((choice) => (
          <Pressable
            accessibilityRole="radio"
            aria-checked={choice === chosen}
            key={choice.youthGroup ?? choice.age}
            onPress={() => choice !== chosen && setPicked(choice)}
            style={styles.row}
          >
            <CheckBox round value={choice === chosen} />
            <TextBody>{choice.youthGroup ? getYouthLabel(choice.youthGroup, thisYear) : 'Adult'}</TextBody>
          </Pressable>
        ))}
      </View>
    </Container>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingHorizontal: SectionMargin },
});
