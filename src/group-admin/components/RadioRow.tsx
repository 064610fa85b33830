import { Pressable, StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { RadioButton } from '@/ui/marks/RadioButton';
import { TextBody } from '@/ui/text/texts';

interface RadioRowProps {
  label: string;
  /** Explains the choice. */
  caption?: string;
  checked: boolean;
  onPress: () => void;
}

/** One of several choices; the whole row takes the press. */
export function RadioRow({ label, caption, checked, onPress }: RadioRowProps) {
  return (
    <Pressable aria-checked={checked} onPress={onPress} role="radio" style={styles.row}>
      <RadioButton checked={checked} />
      <View style={styles.texts}>
        <TextBody>{label}</TextBody>
        {caption ? (
          <TextBody color="gray4" size={1}>
            {caption}
          </TextBody>
        ) : null}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, minHeight: 48, paddingVertical: 12, paddingHorizontal: SectionMargin },
  texts: { flex: 1 },
});
