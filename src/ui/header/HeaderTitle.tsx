import { StyleSheet, View } from 'react-native';
import { system } from '@/platform/system';
import { TextCaption, TextSubTitle } from '@/ui/text/texts';

interface HeaderTitleProps {
  title: string;
  /** The empty text leaves the caption out and aligns the title left. */
  subtitle?: string;
}

export function HeaderTitle({ title, subtitle }: HeaderTitleProps) {
  const lift = { marginTop: subtitle ? -7 : 0, marginLeft: system === 'android' ? 5 : 0 };
  return (
    <View style={[styles.column, subtitle !== '' && styles.centred]}>
      <TextSubTitle numberOfLines={1} style={lift}>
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
