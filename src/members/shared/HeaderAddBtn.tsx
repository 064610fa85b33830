import { HeaderTouch } from '@/ui/header/HeaderTouch';
import { TextBody } from '@/ui/text/texts';

/** The header button that opens the menu for adding members. */
export const HeaderAddBtn = ({ onPress }: { onPress?: () => void }) => (
  <HeaderTouch accessibilityLabel="Add" onPress={onPress} style={{ height: 30, alignItems: 'flex-end' }}>
    <TextBody color="primary8">Add</TextBody>
  </HeaderTouch>
);
