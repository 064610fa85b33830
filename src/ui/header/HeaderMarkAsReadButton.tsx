import { Icon } from '@/ui/icons/Icon';
import { HeaderTouch } from './HeaderTouch';

export function HeaderMarkAsReadButton({ onPress }: { onPress?: () => void }) {
  return (
    <HeaderTouch accessibilityLabel="Mark all as read" onPress={onPress} style={{ width: 32, height: 32 }}>
      <Icon name="marked" size={24} />
    </HeaderTouch>
  );
}
