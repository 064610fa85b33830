import { Pressable, StyleSheet } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import { TextBody } from '@/ui/text/texts';

const AddButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Pressable accessibilityRole="button" onPress={onPress} style={styles.row}>
    <Icon name="iconOutlinePrimaryAddcircular" />
    <TextBody color="primary8">{text}</TextBody>
  </Pressable>
);

export const AddContactButton = ({ onPress }: { onPress: () => void }) => (
  <AddButton onPress={onPress} text="Add Family/Guardian" />
);

export const AddSubgroupButton = ({ onPress }: { onPress: () => void }) => (
  <AddButton onPress={onPress} text="Add Subgroup" />
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 } });
