import { Animated, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { useAnimation } from '@/ui/page/use-animation';
import { TextBody } from '@/ui/text/texts';
import type { CardBrandKey } from '../../shared/card-brands';
import { brandOf, type CardDraft, embossedNumber, expiryText } from './card-draft';

const LOGOS: Record<CardBrandKey, IconName> = {
  visa: 'iconVisaCard',
  mastercard: 'iconMasterCard',
  americanexpress: 'iconAmexCard',
  discover: 'iconDiscoverCard',
  dinerclub: 'iconDinersCard',
  jcb: 'iconJcbCard',
  union: 'iconUnionCard',
};

const FLIP_MS = 400;

/** A picture of the card that is being typed. Screen readers skip it: the fields say the same. */
export function CardPreview({ card, showsBack }: { card: CardDraft; showsBack: boolean }) {
  const turn = useAnimation({ doAnimation: showsBack, duration: FLIP_MS, useNativeDriver: true });
  const brand = brandOf(card.number);

  // Swap the sides halfway through the flip, when the card is seen edge-on.
  const side = (angles: string[], opacities: number[]) => ({
    opacity: turn.interpolate({ inputRange: [0, 0.499, 0.5, 1], outputRange: opacities }),
    transform: [{ perspective: 1000 }, { rotateY: turn.interpolate({ inputRange: [0, 1], outputRange: angles }) }],
  });

  return (
    <View aria-hidden style={styles.card}>
      <Animated.View style={[styles.side, side(['0deg', '180deg'], [1, 1, 0, 0])]} testID="card-front">
        <View style={styles.line}>
          <View style={styles.chip} />
          {brand ? <Icon height={30} name={LOGOS[brand]} width={46} /> : null}
        </View>
        <TextBody adjustsFontSizeToFit color="white" numberOfLines={1} style={styles.number}>
          {embossedNumber(card.number)}
        </TextBody>
        <View style={styles.line}>
          <TextBody color="white" numberOfLines={1} size={1} style={styles.name}>
            {card.name || 'NAME'}
          </TextBody>
          <TextBody color="white" size={1}>
            {expiryText(card.expiry) || '••/••'}
          </TextBody>
        </View>
      </Animated.View>
      <Animated.View style={[styles.side, styles.back, side(['-180deg', '0deg'], [0, 0, 1, 1])]} testID="card-back">
        <View style={styles.signature}>
          <TextBody>{card.cvc || '•••'}</TextBody>
        </View>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { alignSelf: 'center', width: 272, height: 172, marginBottom: 12 },
  side: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    justifyContent: 'space-between',
    padding: 20,
    borderRadius: 12,
    backgroundColor: ColorSet.gray3,
  },
  back: { justifyContent: 'center' },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  chip: { width: 40, height: 30, borderRadius: 6, backgroundColor: ColorSet.gray6 },
  number: { fontSize: 19, lineHeight: 26, letterSpacing: 1, fontVariant: ['tabular-nums'] },
  name: { flex: 1 },
  signature: { alignItems: 'flex-end', padding: 8, borderRadius: 4, backgroundColor: ColorSet.gray9 },
});
