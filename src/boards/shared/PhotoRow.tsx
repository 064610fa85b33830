import type { ReactNode } from 'react';
import { Pressable, type PressableProps, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { GutterWidth, SectionMargin } from '@/foundation/grid';
import { ImageWrapper, type ImageWrapperProps } from '@/ui/images/ImageWrapper';

interface PhotoRowProps {
  photo: ImageWrapperProps;
  children: ReactNode;
  /** Rendered at the end of the row. */
  mark?: ReactNode;
}

/** A list row: a photo, with texts and a bottom border beside it. */
export const PhotoRow = ({ photo, children, mark }: PhotoRowProps) => (
  <View style={styles.row}>
    <ImageWrapper borderRadius={4} height={44} width={44} {...photo} />
    <View style={styles.divided}>
      <View style={styles.texts}>{children}</View>
      {mark}
    </View>
  </View>
);

type Press = Pick<PressableProps, 'onPress' | 'role' | 'aria-checked'>;

/** A `PhotoRow` that is one control. Without `onPress` it is a plain row. */
export function PressablePhotoRow({ photo, children, mark, ...press }: PhotoRowProps & Press) {
  const row = (
    <PhotoRow mark={mark} photo={photo}>
      {children}
    </PhotoRow>
  );
  if (!press.onPress) return row;
  return (
    <Pressable role="button" {...press} style={({ pressed }) => pressed && styles.pressed}>
      {row}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: GutterWidth, paddingHorizontal: SectionMargin },
  pressed: { backgroundColor: ColorSet.gray9 },
  divided: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: GutterWidth,
    minHeight: 72,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray8,
  },
  texts: { flex: 1, gap: 4, paddingVertical: 12 },
});
