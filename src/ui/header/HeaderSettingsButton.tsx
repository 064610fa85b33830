import { Icon } from '@/ui/icons/Icon';
import { HeaderTouch } from './HeaderTouch';

export function HeaderSettingsButton({ onPress }: { onPress?: () => void }) {
  return (
    <HeaderTouch
      accessibilityLabel="Settings"
      onPress={onPress}
      style={{ width: 42, height: 32, alignItems: 'flex-end' }}
    >
      <Icon name="iconOutlineNavigationNormalSettings" size={24} />
    </HeaderTouch>
  );
}
