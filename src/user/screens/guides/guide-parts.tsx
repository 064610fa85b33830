/*
 * Holds the parts from which the guide screens are built, so that they share spacing, headings and
 * picture frames. A screen puts its content into Guide, which adds the way back at the end, and
 * GuideCard sends its picture through Illustration to get the same frame as a picture that stands
 * alone.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { goBack } from '@/foundation/navigation/service';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { Container, Divider } from '@/ui/layout/grid';
import { TextHead, TextSubTitle } from '@/ui/text/texts';

/** A scrolling page that ends with a back button. */
export function Guide({ children }: { children: ReactNode }) {
  return (
    <Container contentContainerStyle={styles.guide}>
      {children}
      <PrimaryButton onPress={goBack} size="large" text="Back to Home" />
    </Container>
  );
}

/**
 * The header role lets a screen reader announce the text as a heading and jump to it.
 */
export const GuideHeading = ({ text }: { text: string }) => (
  <TextHead accessibilityRole="header" size={1}>
    {text}
  </TextHead>
);

export const GuideDivider = () => <Divider color={ColorSet.gray7} height={1} />;

/** Gives a drawn picture the full width. */
export const Illustration = ({ children }: { children: ReactNode }) => (
  <View aria-hidden style={styles.illustration}>
    {children}
  </View>
);

interface GuideCardProps {
  picture: ReactNode;
  title: string;
  /** The paragraph. */
  children: ReactNode;
}

/**
 * Illustration hides the picture from assistive technology, so the title and the paragraph have to
 * carry the whole meaning.
 */
export function GuideCard({ picture, title, children }: GuideCardProps) {
  return (
    <View style={styles.card}>
      <Illustration>{picture}</Illustration>
      <TextSubTitle>{title}</TextSubTitle>
      {children}
    </View>
  );
}

/**
 * The fixed height of `illustration` gives pictures of different sizes the same frame.
 */
const styles = StyleSheet.create({
  guide: { gap: 24, padding: SectionMargin },
  card: { gap: 8 },
  illustration: {
    justifyContent: 'center',
    alignItems: 'center',
    height: 176,
    borderRadius: 8,
    backgroundColor: ColorSet.gray9,
  },
});
