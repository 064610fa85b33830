import { TouchableOpacity } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { Icon } from '@/ui/icons/Icon';
import { TextBody } from '@/ui/text/texts';

export interface ListTopButtonProps {
  text?: string;
  onPress?: () => void;
  /** Shows an add mark before the label. */
  icon?: boolean;
  /** Spacing on both sides. */
  padding?: boolean;
}

/** The action line at the head or foot of a list. */
export function ListTopButton({ text, onPress, icon, padding }: ListTopButtonProps) {
  return (
    <TouchableOpacity
      accessibilityRole="button"
      onPress={onPress}
      style={{
        minHeight: 48,
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        paddingHorizontal: padding ? SectionMargin : 0,
      }}
    >
      {icon ? <Icon name="iconOutlinePrimaryAddcircular" size={18} /> : null}
      <TextBody color="primary8" style={{ flexShrink: 1 }}>
        {text}
      </TextBody>
    </TouchableOpacity>
  );
}
