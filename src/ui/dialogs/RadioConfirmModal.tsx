import { Pressable, StyleSheet, View } from 'react-native';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { RadioButton } from '@/ui/marks/RadioButton';
import { KitModal } from '@/ui/modal/KitModal';
import { TextBody } from '@/ui/text/texts';
import { Card, dialogName } from './Card';

export interface RadioConfirmModalProps<Value> {
  visible: boolean;
  setVisible: (visible: false) => void;
  headerText: string;
  text: string;
  /** The dialog stays open: its owner hides it. */
  onPress: () => void;
  checkItems: readonly { text: string; value: Value }[];
  chosenType: Value;
  setChosenType: (value: Value) => void;
}

/** @unused Asks for one of a few choices. */
export function RadioConfirmModal<Value extends string | number>(props: RadioConfirmModalProps<Value>) {
  const { visible, setVisible, headerText, text, onPress, checkItems, chosenType, setChosenType } = props;
  const close = () => setVisible(false);
  return (
    <KitModal accessibilityLabel={dialogName(headerText, text)} onBackdropPress={close} visible={visible}>
      <Card headerText={headerText} text={text}>
        {checkItems.map((item) => (
          <Pressable
            accessibilityRole="radio"
            aria-checked={item.value === chosenType}
            key={item.value}
            onPress={() => setChosenType(item.value)}
            style={styles.row}
          >
            <RadioButton checked={item.value === chosenType} />
            <TextBody style={styles.choice}>{item.text}</TextBody>
          </Pressable>
        ))}
        <View style={styles.buttons}>
          <View style={styles.cell}>
            <OutlineButton onPress={close} size="large" text="Cancel" />
          </View>
          <View style={styles.cell}>
            <PrimaryButton onPress={onPress} size="large" text="Confirm" />
          </View>
        </View>
      </Card>
    </KitModal>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  choice: { flexShrink: 1 },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
  cell: { width: '48%' },
});
