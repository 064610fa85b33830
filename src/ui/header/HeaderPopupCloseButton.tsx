import { Icon } from '@/ui/icons/Icon';
import { HeaderTouch } from './HeaderTouch';

export function HeaderPopupCloseButton({ onPress }: { onPress?: () => void }) {
  return (
    <HeaderTouch accessibilityLabel="Close" onPress={onPress} style={{ width: 24, height: 24 }}>
      <Icon name="iconOutlineGray2NavigationClose" size={20} />
    </HeaderTouch>
  );
}
