import { StyleSheet, View } from 'react-native';
import { getPhoto } from '@/foundation/photos/photo';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextBody } from '@/ui/text/texts';
import type { EventCommentInfo } from '../../records';

/** A comment in short, without time, likes or menu. */
export function CompactComment({ c: { user, message } }: { c: EventCommentInfo }) {
  return (
    <View style={styles.row}>
      <ImageWrapper borderRadius={12} height={24} photoUrl={getPhoto(user.photo)} type="avatar" width={24} />
      <View style={styles.texts}>
        <TextBody numberOfLines={1} size={1} weight={1}>
          {user.name}
        </TextBody>
        <TextBody numberOfLines={2} size={1} textAlign="auto">
          {message}
        </TextBody>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 8 }, texts: { flex: 1 } });
