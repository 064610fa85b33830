/*
 * Builds the pressable rows of the booking lists: one for a package with its number of booked
 * players, one for a single booking. Both put their content into the same link row, which supplies
 * the press handling and the trailing arrow. The block with the buyer's details is exported apart
 * from its row, so it can also be shown where nothing is to be pressed.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { RowFrame } from '@/ui/rows/RowFrame';
import { TextBody, TextCaption } from '@/ui/text/texts';
import { bookedCount } from '../../components/refunds';
import type { EnrollmentInfo, PackageInfo } from '../../records';
import { ActiveMark } from '../../shared/ActiveMark';
import { bookerOf } from './bookings';

function LinkRow({ onPress, children }: { onPress: () => void; children: ReactNode }) {
  return (
    <RowFrame onPress={onPress} style={styles.link}>
      {children}
      <Icon height={10} name="rightArrow" width={6} />
    </RowFrame>
  );
}

export function BookedPackageItem({ offer, onPress }: { offer: PackageInfo; onPress: () => void }) {
  return (
    <LinkRow onPress={onPress}>
      <View style={styles.words}>
        <ActiveMark isActive={offer.isActive} />
        <TextBody weight={1}>{offer.name}</TextBody>
        <TextCaption>{`${bookedCount(offer)} players booked`}</TextCaption>
      </View>
    </LinkRow>
  );
}

/**
 * Asks for no more than the `order` of a booking. The texts come ready for display from
 * `bookerOf`, which turns the order's status into "Paid" or "Unpaid".
 */
export function Booker({ order }: Pick<EnrollmentInfo, 'order'>) {
  const { name, photo, payment, date } = bookerOf(order);
  return (
    <View style={styles.booker}>
      <ImageWrapper borderRadius={22} height={44} photoUrl={photo} type="avatar" width={44} />
      <View style={styles.words}>
        <TextBody numberOfLines={1} weight={1}>
          {name}
        </TextBody>
        <TextCaption size={1}>{payment}</TextCaption>
        <TextCaption size={1}>{date}</TextCaption>
      </View>
    </View>
  );
}

export function BookedPlayerItem({ booking, onPress }: { booking: EnrollmentInfo; onPress: () => void }) {
  return (
    <LinkRow onPress={onPress}>
      <Booker order={booking.order} />
    </LinkRow>
  );
}

/**
 * `flex: 1` on the words gives them the free width, which keeps the arrow at the right edge.
 */
const styles = StyleSheet.create({
  link: { gap: 12, paddingVertical: 12 },
  booker: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, gap: 2 },
});
