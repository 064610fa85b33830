import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { GutterWidth, SectionMargin } from '@/foundation/grid';
import { Button, type ButtonProps } from '@/ui/buttons/Button';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { PressableCard } from '@/ui/rows/PressableCard';
import { TextCaption, TextHead } from '@/ui/text/texts';

interface BoardListItemProps {
  name: string;
  location: string | null;
  /** The picture's address. */
  photo: string;
  joined: boolean;
  /** Its join is under way. */
  pending?: boolean;
  /** For lists from which no board can be opened: a joined one then only says so. */
  hideVisit?: boolean;
  /** A press beside the button. */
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
    <PressableCard accessibilityLabel={name} onPress={onPress} style={styles.row}>
      <ImageWrapper borderRadius={4} height={48} photoUrl={photo} width={48} />
      <View style={styles.divided}>
        <View style={styles.texts}>
          <TextHead numberOfLines={1} size={4}>
            {name}
          </TextHead>
          <TextCaption>{location}</TextCaption>
        </View>
        <Button {...button} accessibilityLabel={`${button.text} ${name}`} style={styles.button} />
      </View>
    </PressableCard>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: GutterWidth, paddingHorizontal: SectionMargin },
  divided: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: GutterWidth,
    minHeight: 72,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray8,
  },
  texts: { flex: 1, gap: 4 },
  button: { width: 60 },
});
