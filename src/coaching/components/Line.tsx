import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';

/** The divider between two sections of a page. */
export const Line = () => <View style={styles.line} />;

const styles = StyleSheet.create({ line: { borderBottomWidth: 1, borderBottomColor: ColorSet.gray7 } });
