import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { boxShadow, ColorSet } from '@/foundation/colors';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { PressableCard } from '@/ui/rows/PressableCard';
import { TextCaption } from '@/ui/text/texts';

interface CardTagProps {
  tagText?: string;
  /** A colour value, not a key. */
  tagColor?: string;
  tagIcon?: IconName;
}

interface CardContainerProps extends CardTagProps {
  onPress?: () => void;
  /** Defaults to the tag's text. */
  accessibilityLabel?: string;
  paddingVertical?: number;
  backgroundColor?: string;
  marginTop?: number;
  marginBottom?: number;
  withBorder?: boolean;
  withTag?: boolean;
  children?: ReactNode;
}

/** @unused The label that straddles a card's top edge. */
export const CardTag = ({ tagText, tagColor = ColorSet.secondary9, tagIcon }: CardTagProps) => (
  <View style={[styles.tag, { backgroundColor: tagColor }]}>
    {tagIcon ? <Icon color="gray9" name={tagIcon} size={12} /> : null}
    <TextCaption color="gray9" size={1} weight={2}>
      {tagText}
    </TextCaption>
  </View>
);

/** @unused The frame of an event's or a discussion's card. */
export function CardContainer(props: CardContainerProps) {
  const { onPress, tagText = '', accessibilityLabel = tagText, withBorder = true, withTag = true, children } = props;
  const { paddingVertical = 16, backgroundColor = ColorSet.white, marginTop, marginBottom } = props;
  return (
    <PressableCard
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      pressedStyle={styles.held}
      style={[
        styles.card,
        { paddingVertical, backgroundColor, marginTop, marginBottom, borderWidth: withBorder ? 1 : 0 },
      ]}
    >
      {withTag ? <CardTag tagColor={props.tagColor} tagIcon={props.tagIcon} tagText={tagText} /> : null}
      {children}
    </PressableCard>
  );
}

const styles = StyleSheet.create({
  card: { ...boxShadow, gap: 12, width: '100%', paddingHorizontal: 16, borderRadius: 4, borderColor: ColorSet.gray8 },
  held: { opacity: 0.7 },
  tag: {
    position: 'absolute',
    top: -10,
    left: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 20,
    paddingHorizontal: 6,
    borderRadius: 2,
  },
});
