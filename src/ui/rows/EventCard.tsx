/*
 * Draws a picture, up to three lines of text and a button inside a `PressableCard`, so the card
 * and its button can be pressed separately. Both presses run `onPress` unless `onGoingPress` is
 * given. The name doubles as the card's spoken label, which is why its visible text is wrapped in
 * `SaidByCard`.
 */
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { type ColorKey, ColorSet } from '@/foundation/colors';
import { type TimeText, useNow } from '@/foundation/time/use-now';
import { Button } from '@/ui/buttons/Button';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextBody, TextCaption } from '@/ui/text/texts';
import { PressableCard } from './PressableCard';
import { SaidByCard } from './SaidByCard';

export interface EventCardProps {
  photo?: string;
  /** Shown without a usable `photo`. */
  asset?: ImageSourcePropType;
  /** A line above the name. */
  date?: TimeText;
  name: string;
  /** A line under the name. */
  subtext?: string;
  /**
   * Also spoken before the name, which tells the buttons of neighbouring cards apart: "Going?" and
   * "Sunday pickup" give "Going? Sunday pickup".
   */
  buttonText?: string;
  buttonColor?: ColorKey;
  buttonTextColor?: ColorKey;
  onPress: () => void;
  /** The button's press, where it differs from the card's. */
  onGoingPress?: () => void;
}

/** The large card of the home page, for an event or anything else that is recommended there. */
export function EventCard(props: EventCardProps) {
  const { photo, asset, name, subtext, onPress, onGoingPress = onPress } = props;
  const { buttonText = 'Going?', buttonColor = 'gray8', buttonTextColor = 'gray2' } = props;
  // `date` is a function of the time, not a string. The hook runs even without one, since hooks
  // must be called in the same order on every render; the result is then undefined and the line is
  // left out.
  const date = useNow((now) => props.date?.(now));
  return (
    <PressableCard accessibilityLabel={name} onPress={onPress} style={styles.card}>
      <ImageWrapper assetUrl={asset} height={142} photoUrl={photo} style={styles.picture} width="100%" />
      <View style={styles.words}>
        {date ? (
          <TextCaption color="primary8" numberOfLines={1} size={1} weight={1}>
            {date}
          </TextCaption>
        ) : null}
        <SaidByCard>
          <TextBody numberOfLines={2} weight={1}>
            {name}
          </TextBody>
        </SaidByCard>
        {subtext ? (
          <TextCaption numberOfLines={1} size={1}>
            {subtext}
          </TextCaption>
        ) : null}
      </View>
      <View style={styles.foot}>
        <Button
          accessibilityLabel={`${buttonText} ${name}`}
          backgroundColor={buttonColor}
          onPress={onGoingPress}
          text={buttonText}
          textColor={buttonTextColor}
        />
      </View>
    </PressableCard>
  );
}

/**
 * Shared by the card and the picture's upper corners. The card does not clip its content, so the
 * two must match or the picture's corners would stick out.
 */
const RADIUS = 8;

/**
 * `words` grows into spare height and so keeps the button at the foot of a card with little text:
 * of the minimum height of 274, the picture takes 142 and leaves 132 for words and button.
 */
const styles = StyleSheet.create({
  card: {
    width: 271,
    minHeight: 274,
    marginBottom: 24,
    borderRadius: RADIUS,
    backgroundColor: ColorSet.white,
    boxShadow: '0 4px 10px rgba(34, 34, 34, 0.1)',
  },
  picture: { borderTopLeftRadius: RADIUS, borderTopRightRadius: RADIUS },
  words: { flexGrow: 1, gap: 2, paddingHorizontal: 16, paddingTop: 12 },
  foot: { paddingHorizontal: 16, paddingBottom: 16 },
});
