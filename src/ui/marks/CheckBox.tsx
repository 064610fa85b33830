import { View, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { Icon } from '@/ui/icons/Icon';

export interface CheckBoxProps {
  value?: boolean;
  round?: boolean;
  disabled?: boolean;
  /** Room between the mark and what follows it. */
  margin?: boolean;
}

/** The many-of-many mark. It only shows the choice: the row around it takes the press and says its state. */
export default function CheckBox({ value, round, disabled, margin = true }: CheckBoxProps) {
  const marginRight = margin || disabled ? 10 : 0;
  if (value && !disabled) {
    return <Icon name={round ? 'roundOn' : 'squareOn'} size={24} style={{ marginRight }} />;
  }
  const box: ViewStyle = {
    width: 24,
    height: 24,
    justifyContent: 'center',
    alignItems: 'center',
    marginRight,
    borderRadius: round ? 24 : 2,
    borderWidth: 2,
    borderColor: disabled ? ColorSet.gray6 : '#e7e7e7',
    backgroundColor: disabled ? ColorSet.gray8 : undefined,
  };
  return <View style={box}>{disabled ? <Icon name="checkdisabled" size={14} /> : null}</View>;
}
