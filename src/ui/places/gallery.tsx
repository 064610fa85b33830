/*
 * Offers both selectors as gallery samples that open on demand.
 */
import { openerSample } from '@/ui/gallery/Opener';
import type { Sample } from '@/ui/gallery/sample';
import { LocationSelector } from './LocationSelector';
import { PlaceSelector } from './PlaceSelector';

/**
 * Drops the chosen place. The samples still close after a choice, because the selectors call
 * `close` separately.
 */
const nothing = () => undefined;

export const samples: Sample[] = [
  openerSample('LocationSelector', 'Choose a town', (visible, setVisible) => (
    <LocationSelector close={() => setVisible(false)} getLocation={nothing} isVisible={visible} />
  )),
  openerSample('PlaceSelector', 'Choose a venue', (visible, setVisible) => (
    <PlaceSelector close={() => setVisible(false)} getPlace={nothing} isVisible={visible} />
  )),
];
