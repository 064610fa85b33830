import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { TextBody } from '@/ui/text/texts';
import type { ChatAttachmentInfo } from '../../records';
import { css } from '../../theme/css';
import { themed, useChatTheme } from '../../theme/themed';
import { type Alignment, bubbleCorners, type GroupStyle } from '../alignment';
import { withMessageContentContext } from '../contexts';
import { type ActionHandler, AttachmentActions } from './AttachmentActions';
import { openAttachment } from './addresses';
import { Card } from './Card';
import { FileIcon } from './FileIcon';
import { Gallery } from './Gallery';
import { fileSizeText, kindOf } from './kinds';

export interface AttachmentProps {
  attachment?: ChatAttachmentInfo;
  alignment?: Alignment;
  actionHandler?: ActionHandler;
  /** A file's position in its group. */
  groupStyle?: GroupStyle;
  onLongPress?: () => void;
}

function AttachmentView({ attachment, alignment, actionHandler, groupStyle, onLongPress }: AttachmentProps) {
  const { colors, message } = useChatTheme();
  if (!attachment) return null;
  const { id, actions, title, asset_url, image_url, mime_type, file_size } = attachment;
  const buttons = <AttachmentActions key={`key-actions-${id}`} {...{ id, actions, actionHandler }} />;

  switch (kindOf(attachment)) {
    case 'image':
      return (
        <View>
          <Gallery alignment={alignment} images={[attachment]} />
          {buttons}
        </View>
      );
    case 'card':
      return (
        <View style={styles.card}>
          <Card {...attachment} alignment={alignment} />
          {buttons}
        </View>
      );
    case 'media':
      return asset_url && image_url ? <Card {...attachment} alignment={alignment} /> : null;
    case 'file':
      return (
        <View
          style={[bubbleCorners(alignment, groupStyle), { backgroundColor: colors.light }, css(message.file.container)]}
        >
          <Pressable
            accessibilityRole="button"
            onLongPress={onLongPress}
            onPress={() => openAttachment(asset_url)}
            style={styles.file}
          >
            <FileIcon mimeType={mime_type} size={50} />
            <View style={[styles.details, css(message.file.details)]}>
              <TextBody numberOfLines={2} size={1} style={css(message.file.title)} weight={1}>
                {title}
              </TextBody>
              <TextBody color="gray4" size={1} style={css(message.file.size)}>
                {fileSizeText(file_size)}
              </TextBody>
            </View>
          </Pressable>
          {buttons}
        </View>
      );
    default:
      return null;
  }
}
AttachmentView.themePath = 'attachment';

/** One attachment of a message, drawn by its kind. */
export const Attachment = memo(withMessageContentContext(themed(AttachmentView)));

const styles = StyleSheet.create({
  card: { maxWidth: '100%' },
  file: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 10 },
  details: { flex: 1 },
});
