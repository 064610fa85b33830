import { StyleSheet, View, type ViewProps } from 'react-native';
import { SectionMargin } from '@/foundation/grid';

/** Centres what an empty list of a group shows: its schedule, its board, its trainings. */
export const NoEventsWrapper = ({ style, ...rest }: ViewProps) => <View {...rest} style={[styles.box, style]} />;

/** The box that holds the picture. */
export const NoEventsImg = ({ style, ...rest }: ViewProps) => <View {...rest} style={[styles.picture, style]} />;

/** @unused */
export const NoEventsButtonWrapper = ({ style, ...rest }: ViewProps) => (
  <View {...rest} style={[styles.button, style]} />
);

const styles = StyleSheet.create({
  box: { alignItems: 'center', marginTop: 64, marginBottom: 150, paddingHorizontal: SectionMargin },
  picture: { width: 100, height: 100, marginBottom: 16 },
  button: { width: 158, marginTop: 24 },
});
