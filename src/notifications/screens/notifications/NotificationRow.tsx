import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { useNow } from '@/foundation/time/use-now';
import { IN_ENGLISH, TextBody, TextCaption } from '@/ui/text/texts';
import { Portrait } from '../../components/Portrait';
import type { NotificationInfo } from '../../records';
import { relativeTime } from './relative-time';

const plain = (text: string) => text.replace(/[{}]/g, '');

/** Renders the text in braces in bold. */
function Message({ text }: { text: string }) {
  return (
    <TextBody style={IN_ENGLISH}>
      {text.split(/(\{[^}]*\})/).map((part, index) =>
        index % 2 ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text have their place only
          <TextBody key={index} weight={1}>
            {plain(part)}
          </TextBody>
        ) : (
          part
        ),
      )}
    </TextBody>
  );
}

interface Props {
  notification: NotificationInfo;
  onPress: () => void;
}

export function NotificationRow({ notification, onPress }: Props) {
  const { createdOn, isChecked, userPhoto } = notification;
  const message = notification.message ?? '';
  const time = useNow((now) => relativeTime(createdOn, now));
  return (
    <Pressable
      // A screen reader cannot see the colour that marks a row as unread.
      accessibilityLabel={isChecked ? undefined : `Unread: ${plain(message)} ${time}`}
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, !isChecked && styles.unread, pressed && styles.pressed]}
    >
      <Portrait photo={userPhoto} size={44} />
      <View style={styles.texts}>
        <Message text={message} />
        <TextCaption size={1}>{time}</TextCaption>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 72,
    paddingHorizontal: SectionMargin,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray8,
    backgroundColor: 'white',
  },
  unread: { backgroundColor: 'rgb(237,251,243)' },
  pressed: { backgroundColor: ColorSet.gray8 },
  texts: { flex: 1, gap: 4 },
});
