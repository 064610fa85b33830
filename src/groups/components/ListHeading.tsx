import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { TextHead } from '@/ui/text/texts';

/** The title above some of the user's groups. Its children stand at the right. */
export const ListHeading = ({ title, children }: { title: string; children?: ReactNode }) => (
  <View style={styles.heading}>
    <TextHead accessibilityRole="header" size={3}>
      {title}
    </TextHead>
    {children}
  </View>
);

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    marginTop: 16,
    marginBottom: 8,
    marginHorizontal: SectionMargin,
  },
});
