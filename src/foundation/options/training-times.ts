import { EPreferredDays, EPreferredTimes } from '@/foundation/enums';
import type { OptionItem } from './option';

export const preferredDays: readonly OptionItem<EPreferredDays>[] = [
  { label: 'Monday', value: EPreferredDays.Monday },
  { label: 'Tuesday', value: EPreferredDays.Tuesday },
  { label: 'Wednesday', value: EPreferredDays.Wednesday },
  { label: 'Thursday', value: EPreferredDays.Thursday },
  { label: 'Friday', value: EPreferredDays.Friday },
  { label: 'Saturday', value: EPreferredDays.Saturday },
  { label: 'Sunday', value: EPreferredDays.Sunday },
];

export const preferredTimes: readonly OptionItem<EPreferredTimes>[] = [
  { label: '6 - 9 AM', value: EPreferredTimes.SixToNineAM },
  { label: '9 - 12 AM', value: EPreferredTimes.NineToTwelveAM },
  { label: '12 - 3 PM', value: EPreferredTimes.TwelveToThreePM },
  { label: '3 - 6 PM', value: EPreferredTimes.ThreeToSixPM },
  { label: '6 - 9 PM', value: EPreferredTimes.SixToNinePM },
  { label: '9 - 12 PM', value: EPreferredTimes.NineToTwelvePM },
];
