/*
 * Draws a pressable row of an icon and a text, and exports it with two fixed texts, so that a
 * caller sets only the press and the margins.
 */
import { Pressable, StyleSheet } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import { TextBody } from '@/ui/text/texts';

interface AddButtonProps {
  onPress: () => void;
  marginTop?: number;
  marginBottom?: number;
}

/**
 * A margin that is left out stays undefined in the style, and adds no space.
 */
const AddButton = ({ text, onPress, marginTop, marginBottom }: AddButtonProps & { text: string }) => (
  <Pressable accessibilityRole="button" onPress={onPress} style={[styles.row, { marginTop, marginBottom }]}>
    <Icon name="iconOutlinePrimaryAddcircular" />
    <TextBody color="primary8">{text}</TextBody>
  </Pressable>
);

export const AddContactButton = (props: AddButtonProps) => <AddButton {...props} text="Add Family/Guardian" />;

export const AddSubgroupButton = (props: AddButtonProps) => <AddButton {...props} text="Add Subgroup" />;

/**
 * The minimum height keeps the row easy to press.
 */
const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 } });
