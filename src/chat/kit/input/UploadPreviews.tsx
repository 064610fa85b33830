import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { Icon } from '@/ui/icons/Icon';
import { RemotePicture } from '@/ui/images/RemotePicture';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextCaption } from '@/ui/text/texts';
import { FileIcon } from '../../components/attachments/FileIcon';
import { FileState } from './file-state';
import { useMessageInputContext } from './input-state';
import type { Upload } from './use-uploads';

function Preview({ upload, name }: { upload: Upload; name: string }) {
  const { retryUpload, removeUpload } = useMessageInputContext();
  const { kind, file, state } = upload;
  return (
    <View>
      <View style={[styles.tile, kind === 'file' && styles.file]}>
        {kind === 'image' ? (
          <RemotePicture accessibilityLabel={name} address={file.path} />
        ) : (
          <>
            <FileIcon mimeType={file.mime} size={40} />
            <TextCaption color="gray2" numberOfLines={2} size={1} style={styles.name}>
              {name}
            </TextCaption>
          </>
        )}
        {state === FileState.UPLOADING ? (
          <ActivityIndicator accessibilityLabel={`Uploading ${name}`} color={ColorSet.white} style={styles.veil} />
        ) : null}
        {state === FileState.UPLOAD_FAILED ? (
          <Pressable
            accessibilityLabel={`Upload ${name} again`}
            accessibilityRole="button"
            onPress={() => retryUpload(upload)}
            style={styles.veil}
          >
            <Icon color="white" name="failed" />
          </Pressable>
        ) : null}
      </View>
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
  const { uploads, imageUploads, uploadError } = useMessageInputContext();
  if (uploads.length === 0) return null;
  const nameOf = (upload: Upload) =>
    upload.kind === 'image' ? `photo ${imageUploads.indexOf(upload) + 1}` : (upload.file.name ?? 'file');
  return (
    <View>
      <ScrollView contentContainerStyle={styles.row} horizontal keyboardShouldPersistTaps="handled">
        {uploads.map((upload) => (
          <Preview key={upload.id} name={nameOf(upload)} upload={upload} />
        ))}
      </ScrollView>
      {uploadError ? (
        <TextCaption accessibilityRole="alert" color="primary7" size={1} style={styles.uploadError}>
          {uploadError}
        </TextCaption>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 12, paddingHorizontal: 12, paddingTop: 12 },
  tile: { width: 64, height: 64, borderRadius: 10, overflow: 'hidden', backgroundColor: ColorSet.gray8 },
  file: { width: 160, flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 8 },
  name: { flex: 1 },
  veil: {
    position: 'absolute',
    inset: 0,
    // In the middle of a picture, and clear of a file's name.
    alignItems: 'flex-start',
    paddingLeft: 20,
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  remove: { position: 'absolute', top: -8, right: -8 },
  uploadError: { paddingHorizontal: 12, paddingTop: 8 },
});
