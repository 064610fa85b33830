import dayjs from 'dayjs';
import { StyleSheet, Text, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { getDiffInDays } from '@/foundation/time/ages';
import { useNow } from '@/foundation/time/use-now';
import { css } from '../theme/css';
import { themed, useChatTheme } from '../theme/themed';

export interface DateSeparatorProps {
  message: { date: string };
  formatDate?: (date: string, now: Date) => string;
}

/** The longer ago, the less exact. */
function byAge(date: string, now: Date): string {
  const days = getDiffInDays(date, now);
  if (days > 10) return dayjs(date).format('MMMM D, YYYY');
  return dayjs(date).format(days > 0 ? 'dddd, hh:mm A' : 'h:mm A');
}

function DateSeparatorView({ message: { date }, formatDate }: DateSeparatorProps) {
  const { dateSeparator } = useChatTheme().messageList;
  const text = useNow((now) => (formatDate ?? byAge)(date, now));
  return (
    <View style={[styles.row, css(dateSeparator.container)]}>
      <Text style={[styles.text, css(dateSeparator.dateText)]}>
        {formatDate ? text : <Text style={[styles.bold, css(dateSeparator.date)]}>{text}</Text>}
      </Text>
    </View>
  );
}
DateSeparatorView.themePath = 'messageList.dateSeparator';

/** The row between the messages of two days. */
export const DateSeparator = themed(DateSeparatorView);

const styles = StyleSheet.create({
  row: { alignItems: 'center', marginVertical: 20 },
  text: { color: ColorSet.gray2, fontSize: 12, opacity: 0.8, textTransform: 'uppercase' },
  bold: { fontWeight: 'bold' },
});
