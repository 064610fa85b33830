import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { IconButton } from '@/ui/buttons/IconButton';
import { Icon } from '@/ui/icons/Icon';
import { YellowDot } from '@/ui/marks/status-dots';
import { TextCaption, TextHead } from '@/ui/text/texts';

interface InProgressItemProps {
  title: string;
  /** Resumes the draft. */
  onPress: () => void;
  onDeletePress: () => void;
}

/** The card of a listing that is not published yet. */
export function InProgressItem({ title, onPress, onDeletePress }: InProgressItemProps) {
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <YellowDot />
        <TextCaption size={1}>In Progress</TextCaption>
      </View>
      <TextHead numberOfLines={2} size={4}>
        {title}
      </TextHead>
      <TextCaption>You will need to add a few more details before you publish.</TextCaption>
      <View style={styles.buttons}>
        <IconButton icon={<Icon name="continue" size={16} />} onPress={onPress} style={styles.wide} text="Continue" />
        <IconButton
          accessibilityLabel="Delete your progress"
          icon={<Icon name="trash" size={16} />}
          onPress={onDeletePress}
          style={styles.narrow}
          text="Delete"
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 6, paddingHorizontal: SectionMargin, paddingVertical: 16 },
  row: { flexDirection: 'row', alignItems: 'center' },
  buttons: { flexDirection: 'row', gap: 8, marginTop: 6 },
  wide: { flex: 1, width: 'auto' },
  narrow: { width: 101 },
});
