import { TextBody } from '@/ui/text/texts';
import { PressablePhotoRow } from '../../shared/PhotoRow';

interface LikeItemProps {
  name: string;
  /** The picture's address. */
  photo: string;
  onPress?: () => void;
}

/** Somebody who likes or has seen something. */
export const LikeItem = ({ name, photo, onPress }: LikeItemProps) => (
  <PressablePhotoRow onPress={onPress} photo={{ photoUrl: photo, type: 'avatar', borderRadius: 22 }}>
    <TextBody numberOfLines={2} weight={1}>
      {name}
    </TextBody>
  </PressablePhotoRow>
);
