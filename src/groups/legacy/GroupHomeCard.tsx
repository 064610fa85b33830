import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { type ColorKey, ColorSet, boxShadow as shadow } from '@/foundation/colors';
import { CardTag } from './CardContainer';

interface GroupHomeCardProps {
  tag?: string;
  tagColor?: ColorKey;
  boxShadow?: boolean;
  children: ReactNode;
}

/** @unused The frame of a card that is not itself pressable. */
export const GroupHomeCard = ({ tag, tagColor = 'primary8', boxShadow, children }: GroupHomeCardProps) => (
  <View style={[styles.card, boxShadow && styles.raised]}>
    {tag ? <CardTag tagColor={ColorSet[tagColor]} tagText={tag} /> : null}
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: {
    gap: 12,
    width: '100%',
    padding: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: ColorSet.gray7,
    backgroundColor: ColorSet.white,
  },
  raised: { ...shadow, borderRadius: 4, borderColor: ColorSet.gray8 },
});
