export interface PlaceMapProps {
  latitude: number;
  longitude: number;
  /** False for a map that has no real place to point at. */
  hasMarker?: boolean;
  height?: number;
}

export const MAP_HEIGHT = 176;
