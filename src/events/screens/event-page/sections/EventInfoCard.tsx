/*
 * Draws the facts of an event as a column of rows, with an icon beside one or more lines of text.
 * The card takes the whole record, has the text helpers turn it into strings, and leaves out a row
 * or line that has nothing to show. The calendar and place rows are there for every event, while
 * the sport and fee rows depend on the event's type and payment type.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { EEventType, EventPaymentType } from '@/foundation/enums';
import { convertEventAddress } from '@/foundation/text/addresses';
import { useNow } from '@/foundation/time/use-now';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { TextBody } from '@/ui/text/texts';
import type { EventInfo } from '../../../records';
import { getFeeString } from '../../../texts/fee-texts';
import { getRsvpByString, getTimeString } from '../../../texts/time-texts';

/** Sport, time, place and fee of an event. */
export function EventInfoCard({ event }: { event: EventInfo }) {
  const { eventType, paymentType, filters, options, schedule } = event;
  const { placeName, address } = schedule.location;
  // `filters` and its sport may both be absent. An undefined sport drops the whole ball row, icon
  // included.
  const sport = eventType === EEventType.PublicEvent ? filters?.sport?.name : undefined;
  // The stored deadline counts only while the flag is set. Without it, the calendar row keeps just
  // the time.
  const rsvpTime = options.hasRegistrationDeadLine ? getRsvpByString(options.rsvpDeadLine, schedule.timeZone) : '';
  // The text depends on the current time as well as on the event, so it goes through `useNow`.
  const time = useNow((now) => getTimeString(event, now));

  return (
    <View style={styles.card}>
      {sport ? (
        <InfoRow icon="ball">
          <TextBody>{sport}</TextBody>
        </InfoRow>
      ) : null}
      <InfoRow icon="calendar">
        <TextBody>{time}</TextBody>
        {rsvpTime ? <TextBody color="primary8">{rsvpTime}</TextBody> : null}
      </InfoRow>
      <InfoRow icon="iconOutlinePlaceholder">
        {placeName ? (
          <TextBody selectable textAlign="left">
            {placeName}
          </TextBody>
        ) : null}
        <TextBody selectable textAlign="left">
          {convertEventAddress(placeName, address)}
        </TextBody>
        {schedule.locationDetails ? (
          <TextBody color="gray4" selectable size={1}>
            {schedule.locationDetails}
          </TextBody>
        ) : null}
      </InfoRow>
      {paymentType === EventPaymentType.None ? null : (
        <InfoRow icon="cash">
          <TextBody>{getFeeString(event)}</TextBody>
        </InfoRow>
      )}
    </View>
  );
}

/**
 * The children stack in a column beside the icon, which is how the place row holds name, address
 * and details. `flex: 1` on that column makes long text wrap within the card.
 */
function InfoRow({ icon, children }: { icon: IconName; children: ReactNode }) {
  return (
    <View style={styles.row}>
      <Icon name={icon} size={16} style={styles.icon} />
      <View style={styles.texts}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  row: { flexDirection: 'row', gap: 12 },
  // In the middle of the first line.
  icon: { marginTop: 3 },
  texts: { flex: 1, gap: 2 },
});
