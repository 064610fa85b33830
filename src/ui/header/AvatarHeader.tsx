import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextHead } from '@/ui/text/texts';
import { HeaderTouch } from './HeaderTouch';

interface AvatarHeaderProps {
  title: string;
  photo?: string | null;
  onPressPhoto: () => void;
  withBorder?: boolean;
  /** The control at the right. */
  children?: ReactNode;
}

/** The header of a tab's first page. It begins with the user's photo, which leads to the settings. */
export function AvatarHeader({ title, photo, onPressPhoto, withBorder, children }: AvatarHeaderProps) {
  return (
    <View style={[styles.header, withBorder && styles.border]}>
      <HeaderTouch accessibilityLabel="Profile and settings" onPress={onPressPhoto}>
        <ImageWrapper height={32} photoUrl={photo} style={styles.photo} type="avatar" width={32} />
      </HeaderTouch>
      <TextHead accessibilityRole="header" size={3} style={styles.title}>
        {title}
      </TextHead>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    paddingHorizontal: SectionMargin,
    backgroundColor: ColorSet.white,
  },
  border: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: ColorSet.gray7 },
  photo: { borderRadius: 16 },
  title: { flex: 1 },
});
