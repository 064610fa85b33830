import { StyleSheet, View } from 'react-native';
import MapView, { Marker } from 'react-native-maps';
import { ScreenWidth } from '@/foundation/grid';
import { MapPin, PIN_HEIGHT } from './MapPin';
import { MAP_HEIGHT, type PlaceMapProps } from './place-map';

/** In degrees of latitude: a few streets. */
const SPAN = 0.006;

/** The streets around one place, across the page, on the phone's own map. */
export function PlaceMap({ latitude, longitude, hasMarker = true, height = MAP_HEIGHT }: PlaceMapProps) {
  const region = { latitude, longitude, latitudeDelta: SPAN, longitudeDelta: (SPAN * ScreenWidth) / height };
  return (
    // It takes no touches, so that a finger on it scrolls the page.
    <View accessible aria-label="Map" role="img" style={{ height, pointerEvents: 'none' }}>
      <MapView region={region} style={StyleSheet.absoluteFill} toolbarEnabled={false}>
        {hasMarker ? (
          // Android places a marker by its anchor, iOS by its centre.
          <Marker
            anchor={{ x: 0.5, y: 1 }}
            centerOffset={{ x: 0, y: -PIN_HEIGHT / 2 }}
            coordinate={{ latitude, longitude }}
          >
            <MapPin />
          </Marker>
        ) : null}
      </MapView>
    </View>
  );
}
