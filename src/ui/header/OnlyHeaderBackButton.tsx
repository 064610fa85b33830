import { Icon } from '@/ui/icons/Icon';
import { HeaderTouch } from './HeaderTouch';

/** @unused `HeaderBackButton` is the usual one. */
export function OnlyHeaderBackButton({ onPress }: { onPress?: () => void }) {
  return (
    <HeaderTouch accessibilityLabel="Back" onPress={onPress} style={{ width: 24, height: 24 }}>
      <Icon name="iconOutlineGray2NavigationBack" size={20} />
    </HeaderTouch>
  );
}
