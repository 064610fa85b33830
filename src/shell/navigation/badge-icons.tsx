import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { useAppSelector } from '@/foundation/store/hooks';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { TextCaption } from '@/ui/text/texts';

const MAX_COUNT = 999;

function BadgeIcon({ name, size, count }: { name: IconName; size: number; count: number }) {
  const shown = Math.min(count, MAX_COUNT);
  return (
    <View>
      <Icon name={name} size={size} />
      {shown > 0 ? (
        // The tab's accessibility label has the count. The tab bar renders each icon twice, so it would be read twice
        // here.
        <View aria-hidden style={[styles.badge, shown > 99 && styles.wide]}>
          <TextCaption color="gray9" style={styles.count}>
            {shown}
          </TextCaption>
        </View>
      ) : null}
    </View>
  );
}

/** The bell with the number of unread notifications. */
export function NumberOfNotification({ focused }: { focused: boolean }) {
  const count = useAppSelector((state) => state.common.userNotificationCount);
  return <BadgeIcon count={count} name={focused ? 'bellFilled' : 'bell'} size={26} />;
}

/** The bubble with the number of unread chat messages. */
export function InboxWithNoti({ focused }: { focused: boolean }) {
  const count = useAppSelector((state) => state.common.notificationCount);
  return <BadgeIcon count={count} name={focused ? 'chatFilled' : 'chat'} size={24} />;
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: -4,
    left: 14,
    height: 16,
    minWidth: 16,
    paddingHorizontal: 4,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: ColorSet.secondary9,
  },
  wide: { left: 16 },
  count: { fontSize: 10, lineHeight: 12 },
});
