import { StyleSheet, View } from 'react-native';
import { TextBody } from '@/ui/text/texts';

/** A label with its amount or count at the right. A sum is bold. */
export function FigureRow({ label, value, isSum }: { label: string; value: string | number; isSum?: boolean }) {
  const weight = isSum ? 1 : 0;
  return (
    <View style={styles.row}>
      <TextBody style={styles.label} weight={weight}>
        {label}
      </TextBody>
      <TextBody weight={weight}>{value}</TextBody>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16 },
  label: { flex: 1 },
});
