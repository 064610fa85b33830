import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { TextHead } from '@/ui/text/texts';

interface FormSectionProps {
  title?: string;
  /** The top of a page, which needs no band above it. */
  isFirst?: boolean;
  children: ReactNode;
}

export function FormSection({ title, isFirst, children }: FormSectionProps) {
  return (
    <>
      {isFirst ? null : <SettingsSeperator />}
      <View style={styles.section}>
        {title ? (
          <TextHead size={3} style={styles.title}>
            {title}
          </TextHead>
        ) : null}
        {children}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  section: { gap: 8, paddingHorizontal: SectionMargin, paddingTop: 24, paddingBottom: 16 },
  title: { marginBottom: 8 },
});
