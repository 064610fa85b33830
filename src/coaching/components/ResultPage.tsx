import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { Icon } from '@/ui/icons/Icon';
import { BottomBar } from '@/ui/layout/BottomBar';
import { Container } from '@/ui/layout/grid';
import { TextBody, TextHead } from '@/ui/text/texts';

interface ResultPageProps {
  icon: 'applied' | 'failed';
  heading: string;
  text: string;
  /** The buttons. */
  children: ReactNode;
}

/** Shows the result of booking or publishing. */
export function ResultPage({ icon, heading, text, children }: ResultPageProps) {
  return (
    <>
      <Container contentContainerStyle={styles.words}>
        <Icon name={icon} size={101} />
        <TextHead accessibilityRole="header" size={1}>
          {heading}
        </TextHead>
        <TextBody color="gray4" textAlign="center">
          {text}
        </TextBody>
      </Container>
      <BottomBar shadow={false} style={styles.buttons}>
        {children}
      </BottomBar>
    </>
  );
}

const styles = StyleSheet.create({
  words: { alignItems: 'center', gap: 16, paddingHorizontal: SectionMargin, paddingTop: 80 },
  buttons: { gap: 12 },
});
