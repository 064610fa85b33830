import { ESportsInterests, ESportsType } from '@/foundation/enums';
import type { OptionItem } from './option';

export const sportTypes: readonly OptionItem<ESportsType>[] = [
  { label: 'Soccer', value: ESportsType.Soccer },
  { label: 'Basketball', value: ESportsType.Basketball },
  { label: 'Football', value: ESportsType.Football },
  { label: 'Baseball', value: ESportsType.Baseball },
  { label: 'Tennis', value: ESportsType.Tennis },
  { label: 'Lacrosse', value: ESportsType.Lacrosse },
  { label: 'Ice Hockey', value: ESportsType.IceHockey },
  { label: 'Volleyball', value: ESportsType.Volleyball },
];

/** @unused */
export const sportsTypes: readonly OptionItem<ESportsInterests>[] = [
  { label: 'Soccer', value: ESportsInterests.Soccer },
  { label: 'Basketball', value: ESportsInterests.Basketball },
  { label: 'Football', value: ESportsInterests.Football },
  { label: 'Baseball', value: ESportsInterests.Baseball },
  { label: 'Tennis', value: ESportsInterests.Tennis },
  { label: 'Ultimate Frisbee', value: ESportsInterests.UltimateFrisbee },
  { label: 'Rugby', value: ESportsInterests.Rugby },
  { label: 'Lacrosse', value: ESportsInterests.Lacrosse },
  { label: 'Running', value: ESportsInterests.Running },
  { label: 'Golf', value: ESportsInterests.Golf },
  { label: 'Yoga', value: ESportsInterests.Yoga },
  { label: 'Pilates', value: ESportsInterests.Pilates },
  { label: 'Ice Hockey', value: ESportsInterests.IceHockey },
  { label: 'Field Hockey', value: ESportsInterests.FieldHockey },
  { label: 'Skateboarding', value: ESportsInterests.Skateboarding },
  { label: 'Volleyball', value: ESportsInterests.Volleyball },
  { label: 'Cricket', value: ESportsInterests.Cricket },
  { label: 'Ping Pong', value: ESportsInterests.PingPong },
  { label: 'Skiing', value: ESportsInterests.Skiing },
  { label: 'Squash', value: ESportsInterests.Squash },
  { label: 'Bowling', value: ESportsInterests.Bowling },
  { label: 'Cycling', value: ESportsInterests.Cycling },
  { label: 'Crossfit', value: ESportsInterests.Crossfit },
  { label: 'Hiking', value: ESportsInterests.Hiking },
  { label: 'Badminton', value: ESportsInterests.Badminton },
  { label: 'Boxing', value: ESportsInterests.Boxing },
  { label: 'Ultimate Sports', value: ESportsInterests.UltimateSports },
  { label: 'Foosball', value: ESportsInterests.Foosball },
  { label: 'Dodgeball', value: ESportsInterests.Dodgeball },
  { label: 'Paintball', value: ESportsInterests.Paintball },
];
