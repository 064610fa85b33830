import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { GutterWidth, SectionMargin } from '@/foundation/grid';
import { buttonHeight } from '@/ui/buttons/button-height';
import { IconButton } from '@/ui/buttons/IconButton';
import { Icon } from '@/ui/icons/Icon';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { Rating } from '@/ui/marks/Rating';
import { PressableCard } from '@/ui/rows/PressableCard';
import { SaidByCard } from '@/ui/rows/SaidByCard';
import { TextBody, TextHead } from '@/ui/text/texts';
import { ActiveMark } from './ActiveMark';

export interface CoachingListItemProps {
  title: string;
  /** The picture's address. */
  photo: string;
  /** Dollars for a session. */
  price: number;
  introduction?: string;
  /** Without it the card doesn't say whether the listing is active. */
  isActive?: boolean;
  /** Shown only together with `reviewsCount`. */
  rating?: number | null;
  reviewsCount?: number | null;
  /** Shows the buttons for managing the listing instead of those for booking it. */
  edit?: boolean;
  /** The card itself, "Book now" or "Manage and Edit". */
  onPrimaryPress?: () => void;
  /** The share button or "Delete". */
  onSecondaryPress?: () => void;
}

/** The card of one training listing. */
export function CoachingListItem(props: CoachingListItemProps) {
  const { title, photo, price, introduction, isActive, rating, reviewsCount, onPrimaryPress } = props;
  return (
    <PressableCard accessibilityLabel={title} onPress={onPrimaryPress} style={styles.card}>
      <View style={styles.divided}>
        <View style={styles.top}>
          <ImageWrapper borderRadius={4} height={64} photoUrl={photo} width={64} />
          <View style={styles.facts}>
            {isActive === undefined ? null : <ActiveMark isActive={isActive} />}
            <SaidByCard>
              <TextHead numberOfLines={1} size={4}>
                {title}
              </TextHead>
            </SaidByCard>
            <TextBody size={1}>{`Starting at $${price}/Session`}</TextBody>
            {typeof rating === 'number' && typeof reviewsCount === 'number' ? (
              <Rating rating={rating} reviewsCount={reviewsCount} />
            ) : null}
          </View>
        </View>
        {introduction ? (
          <TextBody color="gray4" numberOfLines={2} size={1}>
            {introduction}
          </TextBody>
        ) : null}
        <Buttons {...props} />
      </View>
    </PressableCard>
  );
}

function Buttons({ title, edit, onPrimaryPress, onSecondaryPress }: CoachingListItemProps) {
  const text = edit ? 'Manage and Edit' : 'Book now';
  return (
    <View style={styles.buttons}>
      <IconButton
        accessibilityLabel={`${text} ${title}`}
        icon={edit ? <Icon name="edit" size={16} /> : null}
        onPress={onPrimaryPress}
        style={styles.primary}
        text={text}
      />
      <IconButton
        accessibilityLabel={`${edit ? 'Delete' : 'Share'} ${title}`}
        icon={<Icon name={edit ? 'trash' : 'iconOutlineGray2NavigationShare'} size={16} />}
        onPress={onSecondaryPress}
        style={{ width: edit ? 101 : buttonHeight.medium }}
        text={edit ? 'Delete' : undefined}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: SectionMargin },
  divided: { gap: 12, paddingVertical: 16, borderBottomWidth: 1, borderBottomColor: ColorSet.gray8 },
  top: { flexDirection: 'row', alignItems: 'center', gap: GutterWidth },
  facts: { flex: 1, gap: 2 },
  buttons: { flexDirection: 'row', gap: 8 },
  primary: { flex: 1, width: 'auto' },
});
