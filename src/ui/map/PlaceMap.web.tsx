/*
 * Builds one fixed street pattern as SVG path strings when the module loads, and lays the given
 * place over it. The coordinates don't move the drawing: they only become text, for the caption
 * and for the label that a screen reader speaks. Drawing and pin are both aligned to the middle of
 * the box, so the pin stays at the same spot of the sketch when the size changes.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { G, Path, Rect } from 'react-native-svg';
import { ColorSet } from '@/foundation/colors';
import { TextCaption } from '@/ui/text/texts';
import { MapPin } from './MapPin';
import { MAP_HEIGHT, type PlaceMapProps } from './place-map';

const LAND = '#efede8';
const PARK = '#cfe8c9';
/**
 * Streets 44 apart, from y -72 to 280. They run past the 400 by 176 view box, so the turn by 12
 * degrees leaves no corner without streets.
 */
const ACROSS = Array.from({ length: 9 }, (_, index) => `M-80 ${index * 44 - 72}h560`);
const DOWN = Array.from({ length: 9 }, (_, index) => `M${index * 64 - 24} -80v360`);
/**
 * Each piece starts with its own `M`, so they join into one path without a separator.
 */
const STREETS = [...ACROSS, ...DOWN].join('');

/**
 * Zero counts as positive. A longitude of -118.1676 gives 118.1676° W.
 */
const degrees = (value: number, positive: string, negative: string) =>
  `${Math.abs(value).toFixed(4)}° ${value < 0 ? negative : positive}`;

/** A browser loads no map. It shows a sketch of streets, the same for every place, with the marker and its coordinates. */
export function PlaceMap({ latitude, longitude, hasMarker = true, height = MAP_HEIGHT }: PlaceMapProps) {
  const position = `${degrees(latitude, 'N', 'S')}, ${degrees(longitude, 'E', 'W')}`;
  return (
    <View aria-label={hasMarker ? `Map, ${position}` : 'Map'} role="img" style={[styles.land, { height }]}>
      <Svg height="100%" preserveAspectRatio="xMidYMid slice" viewBox="0 0 400 176" width="100%">
        <G transform="rotate(-12 200 88)">
          <Rect fill={PARK} height={88} width={128} x={104} y={16} />
          <Rect fill={PARK} height={44} width={64} x={296} y={148} />
          <Path d={STREETS} stroke={ColorSet.white} strokeWidth={4} />
          <Path d="M-80 104h560M296 -80v360" stroke={ColorSet.white} strokeWidth={10} />
        </G>
      </Svg>
      {hasMarker ? (
        <>
          <View style={styles.pin}>
            <MapPin />
          </View>
          <TextCaption size={1} style={styles.position}>
            {position}
          </TextCaption>
        </>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  land: { overflow: 'hidden', backgroundColor: LAND },
  pin: { position: 'absolute', bottom: '50%', alignSelf: 'center' },
  position: {
    position: 'absolute',
    top: 8,
    left: 8,
    paddingVertical: 2,
    paddingHorizontal: 6,
    borderRadius: 4,
    backgroundColor: ColorSet.white,
  },
});
