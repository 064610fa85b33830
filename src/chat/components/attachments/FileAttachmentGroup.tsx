import { memo } from 'react';
import { View } from 'react-native';
import type { ChatAttachmentInfo } from '../../records';
import { type Alignment, groupStyleOf } from '../alignment';
import { Attachment } from './Attachment';
import type { ActionHandler } from './AttachmentActions';

interface FileAttachmentGroupProps {
  messageId: string;
  files: ChatAttachmentInfo[];
  handleAction?: ActionHandler;
  alignment?: Alignment;
}

/** The files of a message, joined into one block. */
export const FileAttachmentGroup = memo(({ messageId, files, handleAction, alignment }: FileAttachmentGroupProps) => (
  <View style={{ width: 240, maxWidth: '100%' }}>
    {files.map((file, index) => (
      <Attachment
        actionHandler={handleAction}
        alignment={alignment}
        attachment={file}
        groupStyle={groupStyleOf(index === 0, index === files.length - 1)}
        // biome-ignore lint/suspicious/noArrayIndexKey: files have no id, and a message never reorders them
        key={`${messageId}-${index}`}
      />
    ))}
  </View>
));
