import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { TextBody, TextCaption, TextHead } from '@/ui/text/texts';

/** A part of a page, within the side margins. */
export function PageSection({ heading, children }: { heading?: string; children?: ReactNode }) {
  return (
    <View style={styles.section}>
      {heading ? (
        <TextHead accessibilityRole="header" size={3}>
          {heading}
        </TextHead>
      ) : null}
      {children}
    </View>
  );
}

/** The rule between two parts of a page. */
export const Line = () => <View style={styles.line} />;

export function InfoItem({ title, value }: { title: string; value: string }) {
  return (
    <View style={styles.info}>
      <TextCaption>{title}</TextCaption>
      <TextBody selectable>{value}</TextBody>
    </View>
  );
}

/** A label with its amount or count at the right. */
export function FigureRow({ label, value, isSum }: { label: string; value: string | number; isSum?: boolean }) {
  const weight = isSum ? 1 : 0;
  return (
    <View style={styles.figure}>
      <TextBody style={styles.label} weight={weight}>
        {label}
      </TextBody>
      <TextBody weight={weight}>{value}</TextBody>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 16, paddingHorizontal: SectionMargin, paddingVertical: 24 },
  line: { borderBottomWidth: 1, borderBottomColor: ColorSet.gray7 },
  info: { gap: 4 },
  figure: { flexDirection: 'row', gap: 16 },
  label: { flex: 1 },
});
