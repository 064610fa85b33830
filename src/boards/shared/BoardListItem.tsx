import { StyleSheet } from 'react-native';
import { Button, type ButtonProps } from '@/ui/buttons/Button';
import { PressableCard } from '@/ui/rows/PressableCard';
import { SaidByCard } from '@/ui/rows/SaidByCard';
import { TextCaption, TextHead } from '@/ui/text/texts';
import { PhotoRow } from './PhotoRow';

interface BoardListItemProps {
  name: string;
  location: string | null;
  /** The picture's address. */
  photo: string;
  joined: boolean;
  /** The join request is in flight. */
  pending?: boolean;
  /** For lists from which no board can be opened: a joined one then only says so. */
  hideVisit?: boolean;
  /** A press on the row, outside the button. */
  onPress?: () => void;
  onJoinPress?: () => void;
  onVisitPress?: () => void;
}

function buttonOf({ joined, pending, hideVisit, onJoinPress, onVisitPress }: BoardListItemProps): ButtonProps {
  if (!joined) return { text: 'Join', backgroundColor: 'gray8', pending, onPress: onJoinPress };
  if (hideVisit) return { text: 'Joined', backgroundColor: 'primary10', textColor: 'primary8', pending };
  return { text: 'Visit', backgroundColor: 'secondary9', textColor: 'white', onPress: onVisitPress };
}

/** A board in a list, with the button that joins or opens it. */
export function BoardListItem(props: BoardListItemProps) {
  const { name, location, photo, onPress } = props;
  const button = buttonOf(props);
  return (
    <PressableCard accessibilityLabel={name} onPress={onPress}>
      <PhotoRow
        mark={<Button {...button} accessibilityLabel={`${button.text} ${name}`} style={styles.button} />}
        photo={{ photoUrl: photo, width: 48, height: 48 }}
      >
        <SaidByCard>
          <TextHead numberOfLines={2} size={4}>
            {name}
          </TextHead>
        </SaidByCard>
        <TextCaption>{location}</TextCaption>
      </PhotoRow>
    </PressableCard>
  );
}

// It grows with large text.
const styles = StyleSheet.create({ button: { width: 'auto', minWidth: 60, paddingHorizontal: 4 } });
