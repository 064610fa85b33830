/*
 * Stacks a picture, a heading and the caller's children in a centred column, with 96 points of
 * space above. The heading carries the `header` role, so screen readers announce it as one; the
 * children follow it, for instance a further hint or a button.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { EmptyListPicture } from '@/ui/pictures/empty-states';
import { TextHead } from '@/ui/text/texts';

/** The empty state for an area that has nothing to join. */
export function NothingNearby({ heading, children }: { heading: string; children: ReactNode }) {
  return (
    <View style={styles.panel}>
      <View accessibilityHint="no groups photo" style={styles.picture}>
        <EmptyListPicture />
      </View>
      <TextHead accessibilityRole="header" size={3} textAlign="center">
        {heading}
      </TextHead>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { alignItems: 'center', gap: 8, paddingHorizontal: SectionMargin, paddingTop: 96 },
  picture: { marginBottom: 8 },
});
