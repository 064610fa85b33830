import { StyleSheet } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { useNow } from '@/foundation/time/use-now';
import { TextCaption } from '@/ui/text/texts';
import { dayText } from './rows';

export function DateHeader({ date }: { date: string }) {
  const day = useNow((now) => dayText(date, now));
  return (
    <TextCaption color="white" size={1} style={styles.pill}>
      {day}
    </TextCaption>
  );
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    top: 8,
    alignSelf: 'center',
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 11,
    overflow: 'hidden',
    backgroundColor: ColorSet.gray4,
  },
});
