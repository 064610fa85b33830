import { Icon } from '@/ui/icons/Icon';
import { HeaderTouch } from './HeaderTouch';

export function OnlyHeaderBackButton({ onPress }: { onPress?: () => void }) {
  return (
    <HeaderTouch accessibilityLabel="Back" onPress={onPress} style={{ width: 24, height: 24 }}>
      <Icon name="iconOutlineGray2NavigationBack" size={20} />
    </HeaderTouch>
  );
}
