import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { TextBody, TextHead } from '@/ui/text/texts';

interface FormSectionProps {
  heading?: string;
  caption?: string;
  children?: ReactNode;
}

/** Fields that belong together. */
export function FormSection({ heading, caption, children }: FormSectionProps) {
  return (
    <View style={styles.section}>
      {heading ? (
        <TextHead accessibilityRole="header" size={3}>
          {heading}
        </TextHead>
      ) : null}
      {caption ? (
        <TextBody color="gray4" size={1} style={styles.caption}>
          {caption}
        </TextBody>
      ) : null}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 8, padding: SectionMargin, paddingBottom: 16 },
  caption: { marginBottom: 8 },
});
