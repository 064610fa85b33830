/*
 * Shows the map of one fixed place, first with its marker and then without.
 */
import type { Sample } from '@/ui/gallery/sample';
import { PlaceMap } from './PlaceMap';

const PLACE = { latitude: 34.1613, longitude: -118.1676 };

export const samples: Sample[] = [
  { title: 'PlaceMap', draw: () => <PlaceMap {...PLACE} /> },
  { title: 'Without a marker', draw: () => <PlaceMap {...PLACE} hasMarker={false} /> },
];
