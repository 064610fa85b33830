/*
 * Lays out a tile for each upload of an unsent message in a wrapping row aligned to the right,
 * keyed by upload id so that a tile keeps its state when others go.
 */
import { StyleSheet, View } from 'react-native';
import { UploadTile } from '../../components/attachments/UploadTile';
import type { ChatUpload } from '../../records';

const SIZE = 120;

/** The files of a message that has not been sent yet. */
export const WaitingFiles = ({ uploads }: { uploads: ChatUpload[] }) => (
  <View style={styles.files}>
    {uploads.map((upload) => (
      <UploadTile key={upload.id} name={upload.file.name ?? 'file'} size={SIZE} upload={upload} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  files: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 4 },
});
