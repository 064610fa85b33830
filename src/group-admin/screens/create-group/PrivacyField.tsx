/*
 * A form field that shows the chosen privacy and opens a bottom sheet with an explained radio row
 * for each option. The value belongs to the parent: a press on a row reports the new privacy
 * through onChange, and the mark moves when the parent passes it back. The field itself remembers
 * only whether the sheet is open.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EGroupPrivacy } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import { BottomSheet } from '@/ui/pickers/BottomSheet';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextBody } from '@/ui/text/texts';
import { ChoiceField } from '../../components/group-fields';
import { RadioRow } from '../../components/RadioRow';

const NOTE =
  '▸ Note: only group members can see who’s in the group in any case. Public contents such as public events or registrations will be visible to anyone upon your agreement.';

/**
 * The rows appear in this order. The privacy value itself is used as the row's key and as its
 * visible label, so changing a value of the enum also changes the text that users read.
 */
const PRIVACIES = [
  {
    privacy: EGroupPrivacy.Public,
    caption: 'This group appears in public search results and anyone can join this group without approval.',
  },
  {
    privacy: EGroupPrivacy.Private,
    caption: 'This group appears in public search results but new members can join upon admin’s approval.',
  },
  {
    privacy: EGroupPrivacy.Closed,
    caption: 'This group does not appear in public search results. This group is not accepting new members.',
  },
];

export function PrivacyField({
  value,
  onChange,
}: {
  /**
   * Undefined until the user has chosen; then no row is checked.
   */
  value?: EGroupPrivacy;
  onChange: (privacy: EGroupPrivacy) => void;
}) {
  const [isOpen, setOpen] = useState(false);
  // Choosing also closes the sheet, so there is no separate confirm step. A press on the row that
  // is already checked reports the same value again. Closing the sheet through closeModal leaves
  // the value as it was.
  const choose = (privacy: EGroupPrivacy) => {
    onChange(privacy);
    setOpen(false);
  };

  return (
    <View>
      <ChoiceField onPress={() => setOpen(true)} placeholder="Choose Privacy*" title="Privacy*" value={value} />
      <BottomSheet accessibilityLabel="Privacy" closeModal={() => setOpen(false)} height={388} visible={isOpen}>
        <ScrollView>
          <TextBody color="gray4" size={2} style={styles.note}>
            {NOTE}
          </TextBody>
          <View aria-label="Privacy" role="radiogroup">
            {PRIVACIES.map(({ privacy, caption }) => (
              <RadioRow
                caption={caption}
                checked={privacy === value}
                key={privacy}
                label={privacy}
                onPress={() => choose(privacy)}
              />
            ))}
          </View>
        </ScrollView>
      </BottomSheet>
    </View>
  );
}

const styles = StyleSheet.create({ note: { paddingVertical: 8, paddingHorizontal: SectionMargin } });
