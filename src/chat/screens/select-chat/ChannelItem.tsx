/*
 * Draws one row of the chat picker: an avatar, a name of at most two lines and a radio mark. The
 * row keeps no state, so the parent decides through `selected` which mark is checked and changes
 * that in answer to `onPress`.
 */
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { RadioButton } from '@/ui/marks/RadioButton';
import { TextBody } from '@/ui/text/texts';
import { ChannelAvatar } from '../../components/channel-list/ChannelAvatar';
import type { ChatUserInfo } from '../../records';

interface ChannelItemProps {
  name: string;
  photo?: string;
  /** Their pictures stand in for a missing photo. */
  others: ChatUserInfo[];
  /**
   * The parent compares ids to set this, so picking one row unchecks the row picked before.
   */
  selected: boolean;
  /** Called by the radio mark alone. */
  onPress: () => void;
}

/** A channel to share into. */
export function ChannelItem({ name, photo, others, selected, onPress }: ChannelItemProps) {
  return (
    <View style={styles.row}>
      <ChannelAvatar image={photo} others={others} />
      <View style={styles.details}>
        <TextBody numberOfLines={2} style={styles.name} weight={1}>
          {name}
        </TextBody>
        <RadioButton accessibilityLabel={name} checked={selected} onPress={onPress} />
      </View>
    </View>
  );
}

/**
 * The bottom border belongs to `details`, so the line starts beside the avatar and not beneath it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  details: {
    flex: 1,
    minHeight: 72,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray7,
  },
  name: { flex: 1 },
});
