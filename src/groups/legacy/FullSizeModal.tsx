import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { HeaderTouch } from '@/ui/header/HeaderTouch';
import { KitModal } from '@/ui/modal/KitModal';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextBody } from '@/ui/text/texts';

interface HeaderItem {
  text?: string;
  onPress: () => void;
}

interface FullSizeModalProps {
  visible: boolean;
  /** The back button, or Escape. A tap on the backdrop itself does nothing. */
  onBackdropPress: () => void;
  headerLeft?: HeaderItem;
  headerRight?: HeaderItem;
  contentContainerStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const TITLE = 'Add member';

const Item = ({ text = 'Close', onPress }: HeaderItem) => (
  <HeaderTouch accessibilityLabel={text} onPress={onPress}>
    <TextBody color="primary8">{text}</TextBody>
  </HeaderTouch>
);

/** @unused A sheet over nearly the whole screen. */
export function FullSizeModal(props: FullSizeModalProps) {
  const { visible, onBackdropPress, headerLeft, headerRight, contentContainerStyle, children } = props;
  return (
    <KitModal
      accessibilityLabel={TITLE}
      backdropOpacity={0.7}
      onRequestClose={onBackdropPress}
      placement="bottom"
      visible={visible}
    >
      <View style={styles.sheet}>
        <View style={styles.header}>
          <View style={styles.left}>{headerLeft ? <Item {...headerLeft} /> : null}</View>
          <TextBody accessibilityRole="header">{TITLE}</TextBody>
          <View style={styles.right}>{headerRight ? <Item {...headerRight} /> : null}</View>
        </View>
        <ScrollView contentContainerStyle={[styles.content, contentContainerStyle]}>{children}</ScrollView>
      </View>
    </KitModal>
  );
}

const styles = StyleSheet.create({
  sheet: { height: '90%', borderTopLeftRadius: 10, borderTopRightRadius: 10, backgroundColor: ColorSet.white },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 44,
    paddingHorizontal: SectionMargin,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray7,
  },
  left: { flex: 1, alignItems: 'flex-start' },
  right: { flex: 1, alignItems: 'flex-end' },
  content: { alignItems: 'center' },
});
