import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { RemotePicture } from '@/ui/images/RemotePicture';
import { TextCaption } from '@/ui/text/texts';
import { FileState } from '../../file-state';
import type { ChatUpload } from '../../records';
import { FileIcon } from './FileIcon';

interface UploadTileProps {
  upload: ChatUpload;
  name: string;
  /** The height, and the width of a picture. */
  size?: number;
  /** Lies over the tile. */
  children?: ReactNode;
}

/** A file that goes out with an unsent message, from the device, with a spinner while it is uploaded. */
export function UploadTile({ upload, name, size = 64, children }: UploadTileProps) {
  const { kind, file, state, attachment } = upload;
  return (
    <View style={[styles.tile, kind === 'file' ? styles.file : { width: size, height: size }]}>
      {kind === 'image' ? (
        // After a restart a browser no longer has the file itself.
        <RemotePicture accessibilityLabel={name} address={attachment?.image_url ?? file.path} />
      ) : (
        <>
          <FileIcon mimeType={file.mime} size={40} />
          <TextCaption color="gray2" numberOfLines={2} size={1} style={styles.name}>
            {name}
          </TextCaption>
        </>
      )}
      {state === FileState.UPLOADING ? (
        <ActivityIndicator accessibilityLabel={`Uploading ${name}`} color={ColorSet.white} style={uploadVeil(upload)} />
      ) : null}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { borderRadius: 10, overflow: 'hidden', backgroundColor: ColorSet.gray8 },
  file: { width: 160, height: 64, flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 8 },
  name: { flex: 1 },
  veil: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  clearOfName: { alignItems: 'flex-start', paddingLeft: 20 },
});

/** Covers the tile under a mark. */
export const uploadVeil = ({ kind }: ChatUpload) => [styles.veil, kind === 'file' && styles.clearOfName];
