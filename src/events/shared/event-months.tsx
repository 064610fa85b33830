import dayjs from 'dayjs';
import { View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { useNow } from '@/foundation/time/use-now';
import { isoTimeToLocalTime } from '@/foundation/time/zones';
import { SkeletonHomeEventItem } from '@/ui/loading/skeletons';
import type { EventInfo } from '../records';
import { SectionTitle } from './SectionTitle';

const PLACEHOLDERS = ['1', '2', '3', '4', '5', '6', '7'];

const monthName = (day: Date) => dayjs(day).format('MMMM YYYY');

/** The event's month in its own time zone, not the device's. */
export const monthOf = ({ schedule }: EventInfo) => monthName(isoTimeToLocalTime(schedule.onStart, schedule.timeZone));

/** The loading skeleton for a list of events under month headings. */
export function MonthPlaceholders() {
  const month = useNow(monthName);
  return (
    <View aria-label="Loading" role="progressbar" style={{ backgroundColor: ColorSet.white }}>
      <SectionTitle title={month} />
      {PLACEHOLDERS.map((key) => (
        <SkeletonHomeEventItem key={key} />
      ))}
    </View>
  );
}
