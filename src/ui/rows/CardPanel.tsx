/*
 * Stacks a heading with a text, a sideways scrolling row of the caller's cards, and one large
 * button on a grey band. It holds no state: strings and the press handler come straight from the
 * props, and `buttonColor` feeds both the border and the label of the button, so the two can't
 * differ.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { type ColorKey, ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { Button } from '@/ui/buttons/Button';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextBody, TextHead } from '@/ui/text/texts';

export interface CardPanelProps {
  heading: string;
  text: string;
  /** The `EventCard`s. */
  children: ReactNode;
  buttonText: string;
  /** Of the button's border and text. */
  buttonColor?: ColorKey;
  onPress: () => void;
}

/** Suggestions that a home tab shows in place of an empty list: a horizontal row of cards with a button below. */
export function CardPanel({ heading, text, children, buttonText, buttonColor = 'gray2', onPress }: CardPanelProps) {
  return (
    <View style={styles.panel}>
      <View style={styles.inset}>
        <TextHead accessibilityRole="header" size={3}>
          {heading}
        </TextHead>
        <TextBody color="gray4" size={1}>
          {text}
        </TextBody>
      </View>
      <ScrollView contentContainerStyle={styles.cards} horizontal showsHorizontalScrollIndicator={false}>
        {children}
      </ScrollView>
      <View style={styles.inset}>
        <Button
          backgroundColor="white"
          borderColor={buttonColor}
          onPress={onPress}
          size="large"
          text={buttonText}
          textColor={buttonColor}
        />
      </View>
    </View>
  );
}

/**
 * The side margin sits on `inset` and on the scrolled content, not on `panel`. That lets cards
 * scroll out to the panel's edges while the first one still starts in line with the heading.
 */
const styles = StyleSheet.create({
  panel: { paddingVertical: 24, backgroundColor: ColorSet.gray9 },
  inset: { gap: 4, paddingHorizontal: SectionMargin },
  cards: { gap: 12, paddingHorizontal: SectionMargin, paddingTop: 16 },
});
