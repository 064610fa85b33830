import { TextBody } from '@/ui/text/texts';
import { PhotoRow } from '../../components/PhotoRow';

interface LikeItemProps {
  name: string;
  /** The picture's address. */
  photo: string;
  onPress?: () => void;
}

/** Somebody who likes or has seen something. */
export const LikeItem = ({ name, photo, onPress }: LikeItemProps) => (
  <PhotoRow onPress={onPress} photo={{ photoUrl: photo, type: 'avatar', borderRadius: 22 }}>
    <TextBody numberOfLines={2} weight={1}>
      {name}
    </TextBody>
  </PhotoRow>
);
