import { StyleSheet, View } from 'react-native';
import { TextBody, TextCaption } from '@/ui/text/texts';

/** A value below its caption. */
export function InfoItem({ title, value }: { title: string; value: string }) {
  return (
    <View style={styles.item}>
      <TextCaption>{title}</TextCaption>
      <TextBody selectable>{value}</TextBody>
    </View>
  );
}

const styles = StyleSheet.create({ item: { gap: 4 } });
