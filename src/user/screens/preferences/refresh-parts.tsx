import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { TextBody } from '@/ui/text/texts';

/** A white layer over all of its parent, with its content in the middle. */
export const RefrashContainer = ({ style, ...view }: ViewProps) => <View {...view} style={[styles.layer, style]} />;

const WarningTextContainer = ({ children }: { children: ReactNode }) => <View style={styles.warning}>{children}</View>;

const WarningTextContent = ({ children }: { children: ReactNode }) => (
  <TextBody color="gray4" size={1} textAlign="center">
    {children}
  </TextBody>
);

/** A grey explanation in a narrow, centred column. */
export const WarningText = ({ text }: { text: string }) => (
  <WarningTextContainer>
    <WarningTextContent>{text}</WarningTextContent>
  </WarningTextContainer>
);

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    inset: 0,
    justifyContent: 'center',
    alignItems: 'center',
    gap: 8,
    backgroundColor: ColorSet.white,
  },
  warning: { width: '60%', alignSelf: 'center' },
});
