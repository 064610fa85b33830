/*
 * Draws the tab's title bar with the user's photo, and supplies the Edit link that the presenter
 * also places beside a list heading.
 */
import { AvatarHeader } from '@/ui/header/AvatarHeader';
import { HeaderTouch } from '@/ui/header/HeaderTouch';
import { TextBody } from '@/ui/text/texts';

interface Props {
  photo?: string | null;
  onPressPhoto: () => void;
  /**
   * Without it the bar holds no link, whether or not onPressEdit is given.
   */
  showEdit?: boolean;
  onPressEdit?: () => void;
}

export const EditLink = ({ onPress }: { onPress?: () => void }) => (
  <HeaderTouch accessibilityLabel="Edit" onPress={onPress}>
    <TextBody color="primary8">Edit</TextBody>
  </HeaderTouch>
);

export const SelectGroupsHeader = ({ photo, onPressPhoto, showEdit, onPressEdit }: Props) => (
  <AvatarHeader onPressPhoto={onPressPhoto} photo={photo} title="Groups & Communities" withBorder>
    {showEdit ? <EditLink onPress={onPressEdit} /> : null}
  </AvatarHeader>
);
