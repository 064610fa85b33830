/*
 * Shows chosen tags as a strip of chips that scrolls sideways. It keeps no state: pressing a
 * remove button works out the list without that tag and hands it to onChange, and the chip goes
 * once the owner passes the shorter list back.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { Icon } from '@/ui/icons/Icon';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextBody } from '@/ui/text/texts';
import { tagKeyOf, withoutTag } from '../posting';
import type { ChosenTagInfo } from '../records';

function CreatePostTag({ name, onClose }: { name: string; onClose: () => void }) {
  return (
    <View style={styles.chip}>
      <TextBody color="link" numberOfLines={1} size={1} style={styles.name}>
        {name}
      </TextBody>
      <Pressable aria-label={`Remove ${name}`} hitSlop={6} onPress={onClose} role="button" style={styles.close}>
        <Icon name="close" size={20} />
      </Pressable>
    </View>
  );
}

/** The tags of a draft post or comment, each with a remove button. */
export function TagChips({ tags, onChange }: { tags: ChosenTagInfo[]; onChange: (tags: ChosenTagInfo[]) => void }) {
  // With "handled", the remove button reacts to the first tap while the keyboard is open; by
  // default that tap would only close the keyboard.
  return (
    <ScrollView
      contentContainerStyle={styles.chips}
      horizontal
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
    >
      {tags.map((tag) => (
        <CreatePostTag key={tagKeyOf(tag)} name={tag.name} onClose={() => onChange(withoutTag(tags, tag))} />
      ))}
    </ScrollView>
  );
}

/**
 * Without the flexGrow of 0 the strip could stretch over free height. The close button measures 20
 * for the icon plus 6 of padding on either side, 32 in all, which matches the chip's minimum
 * height.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  chips: { minHeight: 44, alignItems: 'center', gap: 8, paddingHorizontal: SectionMargin },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 32,
    paddingLeft: 12,
    borderRadius: 16,
    backgroundColor: ColorSet.gray9,
  },
  // Keeps the remove button visible on the narrowest phone.
  name: { maxWidth: 220 },
  close: { padding: 6 },
});
