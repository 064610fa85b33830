import { StyleSheet, View, type ViewProps } from 'react-native';
import { SectionMargin } from '@/foundation/grid';

/** Centres what an empty feed or list of trainings shows. */
export const NoEventsWrapper = ({ style, ...rest }: ViewProps) => <View {...rest} style={[styles.box, style]} />;

const styles = StyleSheet.create({
  box: { alignItems: 'center', marginTop: 64, paddingHorizontal: SectionMargin },
});
