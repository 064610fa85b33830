import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { system } from '@/platform/system';
import { TextCaption, TextSubTitle } from '@/ui/text/texts';

interface HeaderTitleProps {
  title: string;
  /** The empty text leaves the caption out and aligns the title left. */
  subtitle?: string;
}

/** The width reserved for a control on each side; the native header does not keep the title clear of them. */
const CONTROL = 72;

export function HeaderTitle({ title, subtitle }: HeaderTitleProps) {
  const maxWidth = useWindowDimensions().width - 2 * CONTROL;
  const lift = { marginTop: subtitle ? -7 : 0, marginLeft: system === 'android' ? 5 : 0 };
  return (
    <View style={[styles.column, { maxWidth }, subtitle !== '' && styles.centred]}>
      <TextSubTitle accessibilityRole="header" numberOfLines={1} style={lift}>
        {title}
      </TextSubTitle>
      {subtitle ? <TextCaption>{subtitle}</TextCaption> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { justifyContent: 'center' },
  centred: { alignItems: 'center' },
});
