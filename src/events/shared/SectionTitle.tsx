/*
 * Shows a title in a band of fixed height, indented by the section margin and marked as a header
 * for screen readers.
 */
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { TextBody } from '@/ui/text/texts';

export function SectionTitle({ title }: { title: string }) {
  return (
    <View style={styles.band}>
      <TextBody accessibilityRole="header" size={1} weight={2}>
        {title}
      </TextBody>
    </View>
  );
}

const styles = StyleSheet.create({
  band: { justifyContent: 'center', height: 32, paddingLeft: SectionMargin, backgroundColor: ColorSet.gray8 },
});
