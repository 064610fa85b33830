/*
 * Lists the choices that describe an event: its kind, the surface of its field and what the place
 * offers. Each constant list pairs labels with the members of one enum and holds no logic.
 */
import { EAmenity, EEvent, EField } from '@/foundation/enums';
import type { OptionItem } from './option';

/**
 * Event is a kind of its own beside the others, not a heading for them.
 */
export const eventKinds: readonly OptionItem<EEvent>[] = [
  { label: 'Event', value: EEvent.Event },
  { label: 'Pickup', value: EEvent.Pickup },
  { label: 'Tryout', value: EEvent.Tryout },
  { label: 'Training', value: EEvent.Training },
  { label: 'Clinic', value: EEvent.Clinic },
  { label: 'Camp', value: EEvent.Camp },
];

/**
 * Covers the surface alone; whether the field is indoors is among the amenities.
 */
export const fieldTypes: readonly OptionItem<EField>[] = [
  { label: 'Synthetic Grass', value: EField.SyntheticGrass },
  { label: 'Natural Grass', value: EField.NaturalGrass },
  { label: 'Hard Ground', value: EField.HardGround },
  { label: 'Sand', value: EField.Sand },
];

/**
 * Outdoor and Indoor are ordinary entries here. Nothing in the list marks them as excluding each
 * other.
 */
export const amenityTypes: readonly OptionItem<EAmenity>[] = [
  { label: 'Outdoor', value: EAmenity.Outdoor },
  { label: 'Indoor', value: EAmenity.Indoor },
  { label: 'Balls', value: EAmenity.Balls },
  { label: 'Pinnies', value: EAmenity.Pinnies },
  { label: 'Regular Goals', value: EAmenity.RegularGoals },
  { label: 'Mini Goals', value: EAmenity.MiniGoals },
  { label: 'Lines', value: EAmenity.Lines },
  { label: 'Referees', value: EAmenity.Referees },
  { label: 'Lights', value: EAmenity.Lights },
  { label: 'Food And Beverage', value: EAmenity.FoodAndBeverage },
  { label: 'Parking', value: EAmenity.Parking },
  { label: 'Music', value: EAmenity.Music },
  { label: 'Locker', value: EAmenity.Locker },
  { label: 'Shower', value: EAmenity.Shower },
  { label: 'Bleachers', value: EAmenity.Bleachers },
];
