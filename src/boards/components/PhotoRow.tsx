/*
 * Draws one list row: a photo, the caller's texts beside it and an optional mark at the end. The
 * same content goes into a pressable row or a plain one, depending on whether onPress is given.
 */
import type { ReactNode } from 'react';
import { Pressable, type PressableProps, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { GutterWidth, SectionMargin } from '@/foundation/grid';
import { ImageWrapper, type ImageWrapperProps } from '@/ui/images/ImageWrapper';

interface PhotoRowProps extends Pick<PressableProps, 'onPress' | 'role' | 'aria-checked'> {
  photo: ImageWrapperProps;
  children: ReactNode;
  /** Stands at the row's end. */
  mark?: ReactNode;
}

/** A row of a list: a photo, and texts over a rule. Without `onPress` it only shows them. */
export function PhotoRow({ photo, children, mark, ...press }: PhotoRowProps) {
  // The photo's props are spread last, so a caller can override the 44 by 44 size and the radius
  // of 4.
  const content = (
    <>
      <ImageWrapper borderRadius={4} height={44} width={44} {...photo} />
      <View style={styles.divided}>
        <View style={styles.texts}>{children}</View>
        {mark}
      </View>
    </>
  );
  if (!press.onPress) return <View style={styles.row}>{content}</View>;
  // The default role stands before the spread, so a role from the caller, such as one that goes
  // with aria-checked, replaces it.
  return (
    <Pressable role="button" {...press} style={({ pressed }) => [styles.row, pressed && styles.pressed]}>
      {content}
    </Pressable>
  );
}

/**
 * The rule is the lower border of divided, not of row, so it starts beside the photo and not under
 * it.
 */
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
  texts: { flex: 1, gap: 4 },
});
