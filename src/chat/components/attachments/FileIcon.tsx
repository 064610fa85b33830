/*
 * Draws a file icon from plain views and letters, without an image. The MIME type is reduced to
 * one of a few kinds, and the kind picks the letters and the colour.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { type FilePicture, mimeTypeToIcon } from './kinds';

/**
 * The `Record` type demands an entry for each `FilePicture`, so a kind added in `kinds` does not
 * compile until it has one here.
 */
const PICTURES: Record<FilePicture, { letters: string; backgroundColor: string }> = {
  pdf: { letters: 'PDF', backgroundColor: ColorSet.primary7 },
  document: { letters: 'DOC', backgroundColor: ColorSet.facebook },
  spreadsheet: { letters: 'XLS', backgroundColor: ColorSet.secondary7 },
  presentation: { letters: 'PPT', backgroundColor: '#b5480f' },
  archive: { letters: 'ZIP', backgroundColor: ColorSet.gray4 },
};

/** A sheet of paper in the colour of the file's type. */
export function FileIcon({ mimeType, size }: { mimeType?: string; size: number }) {
  // The lookup cannot miss, since an unknown or absent type comes back as 'document'.
  const { letters, backgroundColor } = PICTURES[mimeTypeToIcon(mimeType)];
  return (
    <View aria-hidden style={{ width: size, height: size, alignItems: 'center' }}>
      <View style={[styles.sheet, { backgroundColor, borderTopRightRadius: size / 4 }]}>
        <Text allowFontScaling={false} style={[styles.letters, { fontSize: size / 4 }]}>
          {letters}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { flex: 1, width: '80%', alignItems: 'center', justifyContent: 'center', borderRadius: 4 },
  letters: { color: ColorSet.white, fontWeight: 'bold' },
});
