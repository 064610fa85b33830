import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { TextBody, TextHead } from '@/ui/text/texts';

interface PageSectionProps {
  heading?: string;
  /** Explains the section, below its heading. */
  caption?: string;
  children?: ReactNode;
}

/** Texts or fields that belong together, within the side margins of the page. */
export function PageSection({ heading, caption, children }: PageSectionProps) {
  return (
    <View style={styles.section}>
      {heading || caption ? (
        <View style={styles.top}>
          {heading ? (
            <TextHead accessibilityRole="header" size={3}>
              {heading}
            </TextHead>
          ) : null}
          {caption ? (
            <TextBody color="gray4" size={1}>
              {caption}
            </TextBody>
          ) : null}
        </View>
      ) : null}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 16, paddingHorizontal: SectionMargin, paddingVertical: 24 },
  top: { gap: 8 },
});
