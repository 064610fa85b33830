import { type ComponentRef, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { UploadTile, uploadVeil } from '../../components/attachments/UploadTile';
import { FileState } from '../../file-state';
import type { ChatUpload } from '../../records';
import { useMessageInputContext } from './input-state';

function Preview({ upload, name }: { upload: ChatUpload; name: string }) {
  const { retryUpload, removeUpload } = useMessageInputContext();
  return (
    <View>
      <UploadTile name={name} upload={upload}>
        {upload.state === FileState.UPLOAD_FAILED ? (
          <Pressable
            accessibilityLabel={`Upload ${name} again`}
            accessibilityRole="button"
            onPress={() => retryUpload(upload)}
            style={uploadVeil(upload)}
          >
            <Icon color="white" name="failed" />
          </Pressable>
        ) : null}
      </UploadTile>
      <Pressable
        accessibilityLabel={`Remove ${name}`}
        accessibilityRole="button"
        hitSlop={8}
        onPress={() => removeUpload(upload)}
        style={styles.remove}
      >
        <Icon color="gray3" name="close" />
      </Pressable>
    </View>
  );
}

/** The pictures and files that will go out with the next message. */
export function UploadPreviews() {
  const { uploads, imageUploads } = useMessageInputContext();
  const strip = useRef<ComponentRef<typeof ScrollView>>(null);
  const shownCount = useRef(0);
  if (uploads.length === 0) return null;

  /** What has just been added must not hide behind the edge. */
  const followNew = () => {
    if (uploads.length > shownCount.current) strip.current?.scrollToEnd();
    shownCount.current = uploads.length;
  };
  const nameOf = (upload: ChatUpload) =>
    upload.kind === 'image' ? `photo ${imageUploads.indexOf(upload) + 1}` : (upload.file.name ?? 'file');
  return (
    <View>
      <ScrollView
        contentContainerStyle={styles.row}
        horizontal
        keyboardShouldPersistTaps="handled"
        onContentSizeChange={followNew}
        ref={strip}
      >
        {uploads.map((upload) => (
          <Preview key={upload.id} name={nameOf(upload)} upload={upload} />
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 12, paddingHorizontal: 12, paddingTop: 12 },
  remove: { position: 'absolute', top: -8, right: -8 },
});
