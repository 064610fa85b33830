/*
 * Shows an event's place on a map, with a button near the bottom edge that opens the same place in
 * Google Maps.
 */
import { StyleSheet, View } from 'react-native';
import { openAddress } from '@/platform/open-address';
import { GradientButton } from '@/ui/buttons/GradientButton';
import { PlaceMap } from '@/ui/map/PlaceMap';

interface EventMapProps {
  lat?: number | null;
  lng?: number | null;
  placeId?: string | null;
}

/** The map's centre for an event without coordinates. It gets no marker and no directions. */
const NOWHERE = { latitude: 37.78825, longitude: -122.4324 };

export function EventMap({ lat, lng, placeId }: EventMapProps) {
  // This is a type check because 0 is a valid latitude or longitude and must not count as missing.
  // One missing coordinate is enough for the fallback.
  if (typeof lat !== 'number' || typeof lng !== 'number') return <PlaceMap {...NOWHERE} hasMarker={false} />;

  // The id becomes part of a query string, hence the encoding. Without an id, the link searches by
  // the coordinates alone.
  const place = placeId ? `&query_place_id=${encodeURIComponent(placeId)}` : '';
  const directions = `https://www.google.com/maps/search/?api=1&query=${lat},${lng}${place}`;
  return (
    <View>
      <PlaceMap latitude={lat} longitude={lng} />
      <GradientButton onPress={() => openAddress(directions)} style={styles.directions} text="Directions" />
    </View>
  );
}

const styles = StyleSheet.create({
  directions: {
    position: 'absolute',
    bottom: 20,
    alignSelf: 'center',
    minWidth: 89,
    height: 40,
    boxShadow: '0 2px 8px rgba(34, 34, 34, 0.25)',
  },
});
