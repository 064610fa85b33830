import { StyleSheet } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { SettingsIconLinkItem } from '@/ui/rows/SettingsIconLinkItem';
import { TextBody, TextHead } from '@/ui/text/texts';

/** A section heading, for pages whose rows have their own side margins. */
export const Heading = ({ text }: { text: string }) => (
  <TextHead accessibilityRole="header" size={3} style={styles.heading}>
    {text}
  </TextHead>
);

/** Explains the rows above it. */
export const Caption = ({ text }: { text: string | null }) => (
  <TextBody color="gray4" size={1} style={styles.caption}>
    {text}
  </TextBody>
);

export const AddLink = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <SettingsIconLinkItem
    hideArrow
    leftIcon={{ url: 'iconOutlinePrimaryAddcircular', width: 24, height: 24 }}
    onPress={onPress}
    value={text}
  />
);

const styles = StyleSheet.create({
  heading: { marginHorizontal: SectionMargin, marginTop: 24, marginBottom: 8 },
  caption: { marginHorizontal: SectionMargin, marginTop: 12, marginBottom: 24 },
});
