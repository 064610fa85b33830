import { HeaderTouch } from '@/ui/header/HeaderTouch';
import { TextBody } from '@/ui/text/texts';

/** Opens what a group's admin can add members by. */
export const HeaderAddBtn = ({ onPress }: { onPress?: () => void }) => (
  <HeaderTouch accessibilityLabel="Add" onPress={onPress} style={{ height: 30, alignItems: 'flex-end' }}>
    <TextBody color="primary8">Add</TextBody>
  </HeaderTouch>
);
