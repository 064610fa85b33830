/*
 * Draws one package as a summary with an edit and a remove button. It takes the request shape,
 * which draft packages already have and published ones are converted to, so both package lists can
 * use it. It changes nothing itself: the two callbacks decide what a press does.
 */
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { getCourseType } from '@/foundation/labels/option-labels';
import { IconButton } from '@/ui/buttons/IconButton';
import { Icon } from '@/ui/icons/Icon';
import { TextCaption } from '@/ui/text/texts';
import { FigureRow } from '../../components/FigureRow';
import { totalPriceText } from '../../components/package-price';
import type { PackageRequest } from '../../records';
import { ActiveMark } from '../../shared/ActiveMark';

interface PackageItemProps {
  offer: PackageRequest;
  /** Only a published package says whether it is active. */
  isPublished?: boolean;
  onEditPress: () => void;
  /**
   * Confirmation is the caller's task, since a press on the button calls this straight away.
   */
  onRemovePress: () => void;
}

export function PackageItem({ offer, isPublished, onEditPress, onRemovePress }: PackageItemProps) {
  // `price` is in cents and for one session, so the total needs `sessions` too: 5000 and 4
  // sessions are shown as $200.
  const { name, price, type, athletes, sessions, sessionLength, isActive } = offer;
  return (
    <View style={styles.item}>
      {isPublished ? <ActiveMark isActive={isActive} /> : null}
      <FigureRow isSum label={name} value={totalPriceText(price, sessions)} />
      <TextCaption>{`${getCourseType(type).label} Training with ${athletes}`}</TextCaption>
      <TextCaption>{`${sessions} Sessions`}</TextCaption>
      <TextCaption>{`${sessionLength} minutes per session`}</TextCaption>
      <View style={styles.buttons}>
        <IconButton
          accessibilityLabel={`Edit ${name}`}
          icon={<Icon name="edit" size={16} />}
          onPress={onEditPress}
          style={styles.button}
          text="Edit"
        />
        <IconButton
          accessibilityLabel={`Remove ${name}`}
          icon={<Icon name="trash" size={16} />}
          onPress={onRemovePress}
          style={styles.button}
          text="Remove"
        />
      </View>
    </View>
  );
}

/**
 * Both buttons take `flex: 1` with an automatic width, so they share the row equally.
 */
const styles = StyleSheet.create({
  item: {
    gap: 6,
    marginHorizontal: SectionMargin,
    paddingVertical: 16,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray8,
  },
  buttons: { flexDirection: 'row', gap: 8, marginTop: 8 },
  button: { flex: 1, width: 'auto' },
});
