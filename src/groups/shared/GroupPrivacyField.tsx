import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { EGroupPrivacy } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import { CustomPicker } from '@/ui/inputs/CustomPicker';
import { RadioButton } from '@/ui/marks/RadioButton';
import { BottomSheet } from '@/ui/pickers/BottomSheet';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextBody } from '@/ui/text/texts';

const NOTE =
  '▸ Note: only group members can see who’s in the group in any case. Public contents such as public events or registrations will be visible to anyone upon your agreement.';

const CHOICES = [
  {
    privacy: EGroupPrivacy.Public,
    meaning: 'This group appears in public search results and anyone can join this group without approval.',
  },
  {
    privacy: EGroupPrivacy.Private,
    meaning: 'This group appears in public search results but new members can join upon admin’s approval.',
  },
  {
    privacy: EGroupPrivacy.Closed,
    meaning: 'This group does not appear in public search results. This group is not accepting new members.',
  },
];

interface GroupPrivacyFieldProps {
  value?: EGroupPrivacy;
  onChange: (privacy: EGroupPrivacy) => void;
}

/** Who can find and join a new group, with the sheet that explains the choices. */
export function GroupPrivacyField({ value, onChange }: GroupPrivacyFieldProps) {
  const [isOpen, setOpen] = useState(false);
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
            {CHOICES.map(({ privacy, meaning }) => (
              <Pressable
                accessibilityRole="radio"
                aria-checked={privacy === value}
                key={privacy}
                onPress={() => choose(privacy)}
                style={styles.choice}
              >
                <RadioButton checked={privacy === value} />
                <View style={styles.texts}>
                  <TextBody weight={2}>{privacy}</TextBody>
                  <TextBody color="gray4" size={1}>
                    {meaning}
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
