/*
 * Lays out pages of form fields: a page holds sections, and a section holds an optional title and
 * its fields. The side margins are set on the section, so fields placed straight into a page get
 * none from the styles here. The title and the text button are private pieces, which the title bar
 * at the end combines.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { Container, type ContainerProps } from '@/ui/layout/grid';
import { TextBody, TextHead } from '@/ui/text/texts';

/** A page of fields that stays above the keyboard. */
export const FormPage = (props: Pick<ContainerProps, 'children' | 'scrollRef'>) => (
  <StickyKeyboardView>
    <Container {...props} keyboardShouldPersistTaps="handled" />
  </StickyKeyboardView>
);

/**
 * Serves as a section's title and as that of the title bar. The role lets screen readers announce
 * it as a heading.
 */
const SubTitle = ({ text }: { text: string }) => (
  <View style={styles.subTitle}>
    <TextHead accessibilityRole="header" size={3}>
      {text}
    </TextHead>
  </View>
);

/** Fields that belong together, within the page's margins. */
export const FormSection = ({ title, children }: { title?: string; children: ReactNode }) => (
  <View style={[styles.section, !title && styles.untitled]}>
    {title ? <SubTitle text={title} /> : null}
    <View style={styles.fields}>{children}</View>
  </View>
);

/**
 * The text alone is a small target, so `hitSlop` extends the area that takes a press by 12 on each
 * side.
 */
const TextButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Pressable accessibilityRole="button" hitSlop={12} onPress={onPress}>
    <TextBody color="primary8">{text}</TextBody>
  </Pressable>
);

/** @unused */
export const HeaderEditBtn = ({ onPress }: { onPress: () => void }) => <TextButton onPress={onPress} text="Edit" />;

/** @unused A title bar for a page of notification switches that is shown without the navigator's header. */
export const Header = ({ handleDone }: { handleDone: () => void }) => (
  <View style={styles.header}>
    <SubTitle text="Notification" />
    <TextButton onPress={handleDone} text="Done" />
  </View>
);

/**
 * A title, at least 54 high, brings its own space above the fields. `untitled` puts 16 there when
 * a section has no title.
 */
const styles = StyleSheet.create({
  subTitle: { justifyContent: 'center', minHeight: 54 },
  section: { paddingHorizontal: SectionMargin, paddingBottom: 16 },
  untitled: { paddingTop: 16 },
  fields: { gap: 8 },
  header: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    paddingHorizontal: SectionMargin,
    backgroundColor: ColorSet.white,
  },
});
