/*
 * Shows the chosen privacy in a picker field and opens a bottom sheet with a radio group to change
 * it. The value belongs to the parent: a pressed choice goes out through `onChange` and comes back
 * as the `value` prop, which marks the radio button. Only whether the sheet is open is kept here.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { EGroupPrivacy } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import { CustomPicker } from '@/ui/inputs/CustomPicker';
import { RadioButton } from '@/ui/marks/RadioButton';
import { BottomSheet } from '@/ui/pickers/BottomSheet';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextBody } from '@/ui/text/texts';
import { GROUP_PRIVACY_OPTIONS } from '../privacy-options';

/**
 * Stands above the choices in the sheet because it holds for whichever of them is picked.
 */
const NOTE =
  '▸ Note: only group members can see who’s in the group in any case. Public contents such as public events or registrations will be visible to anyone upon your agreement.';

interface GroupPrivacyFieldProps {
  /**
   * Undefined means that nothing is chosen yet: `privacy === value` is then false for each option,
   * so no radio button is checked, and the field gets an empty title.
   */
  value?: EGroupPrivacy;
  onChange: (privacy: EGroupPrivacy) => void;
}

/** Who can find and join a new group, with the sheet that explains the choices. */
export function GroupPrivacyField({ value, onChange }: GroupPrivacyFieldProps) {
  // Closing the sheet through `closeModal` touches only this flag, so the value stays as it was.
  const [isOpen, setOpen] = useState(false);
  // A press counts at once, without a confirming step. Pressing the option that is already checked
  // calls `onChange` again with the same value, so the parent must cope with a repeat.
  const choose = (privacy: EGroupPrivacy) => {
    onChange(privacy);
    setOpen(false);
  };
  return (
    <View>
      <CustomPicker
        header="Privacy"
        onPress={() => setOpen(true)}
        placeholder="Choose Privacy*"
        placeholderColor="gray5"
        title={value ? 'Privacy*' : ''}
        type="static"
        value={value}
      />
      <BottomSheet accessibilityLabel="Privacy" closeModal={() => setOpen(false)} height={388} visible={isOpen}>
        <ScrollView contentContainerStyle={styles.sheet}>
          <TextBody color="gray4" size={2}>
            {NOTE}
          </TextBody>
          <View aria-label="Privacy" role="radiogroup">
            {GROUP_PRIVACY_OPTIONS.map(({ value: privacy, label, caption }) => (
              <Pressable
                accessibilityRole="radio"
                aria-checked={privacy === value}
                key={privacy}
                onPress={() => choose(privacy)}
                style={styles.choice}
              >
                <RadioButton checked={privacy === value} />
                <View style={styles.texts}>
                  <TextBody weight={2}>{label}</TextBody>
                  <TextBody color="gray4" size={1}>
                    {caption}
                  </TextBody>
                </View>
              </Pressable>
            ))}
          </View>
        </ScrollView>
      </BottomSheet>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { gap: 8, paddingHorizontal: SectionMargin, paddingVertical: 8 },
  choice: { flexDirection: 'row', gap: 12, paddingVertical: 8 },
  texts: { flex: 1 },
});
