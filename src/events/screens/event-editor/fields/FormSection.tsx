import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PageSection } from '@/ui/layout/PageSection';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';

interface FormSectionProps {
  title?: string;
  /** The first section of a page has no separator above it. */
  isFirst?: boolean;
  children: ReactNode;
}

/** A `PageSection` of the event editors, with a separator above it. */
export function FormSection({ title, isFirst, children }: FormSectionProps) {
  return (
    <>
      {isFirst ? null : <SettingsSeperator />}
      <PageSection heading={title}>
        <View style={styles.fields}>{children}</View>
      </PageSection>
    </>
  );
}

// The fields have space of their own below them, so the section adds less than usual.
const styles = StyleSheet.create({ fields: { gap: 8, marginBottom: -8 } });
