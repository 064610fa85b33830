import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AnswerCounts } from '@/events/records';
import { ColorSet } from '@/foundation/colors';
import { EEventType, type ERSVPStatus } from '@/foundation/enums';
import { getEventType } from '@/foundation/labels/type-names';
import { convertEventAddress } from '@/foundation/text/addresses';
import { formatEventBillboardCardTime } from '@/foundation/time/event-times';
import { useNow } from '@/foundation/time/use-now';
import { isoTimeToLocalTime } from '@/foundation/time/zones';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { TextBody, TextHead } from '@/ui/text/texts';
import { CardContainer } from './CardContainer';
import { answersText, ownAnswerText } from './rules';

interface EventBillboardCardProps {
  /** Every card but the first keeps a gap above it. */
  itemIndex: number;
  isAdmin?: boolean;
  title: string;
  eventType?: EEventType;
  onStart?: string;
  timeZone?: string;
  placeName?: string;
  location?: { placeName?: string; address?: string };
  rsvpSummary?: Partial<AnswerCounts>;
  hasParticipantLimit?: boolean;
  rsvpStatus?: ERSVPStatus | null;
  isCanceled?: boolean;
  onPressCard: () => void;
  onPressLeftButton: () => void;
  onPressRightButton: () => void;
}

const Fact = ({ icon, children }: { icon: IconName; children: ReactNode }) => (
  <View style={styles.row}>
    <Icon name={icon} size={20} />
    <View style={styles.fill}>{children}</View>
  </View>
);

/** @unused The large card of one of a group's next events. */
export function EventBillboardCard(props: EventBillboardCardProps) {
  const { title, eventType, onStart, timeZone, placeName, location, isCanceled } = props;
  const start = useNow((now) => formatEventBillboardCardTime(isoTimeToLocalTime(onStart, timeZone), timeZone, now));
  return (
    <CardContainer
      accessibilityLabel={title}
      marginTop={props.itemIndex === 0 ? 0 : 24}
      onPress={props.onPressCard}
      paddingVertical={24}
      tagColor={isCanceled ? ColorSet.gray2 : ColorSet.secondary9}
      tagText={isCanceled ? 'Canceled event' : 'Upcoming Event'}
    >
      <TextBody color={isCanceled ? 'gray6' : 'gray2'} numberOfLines={1} weight={2}>
        <Text style={!isCanceled && styles.kind}>{getEventType(eventType)}</Text>
        {` ・ ${eventType === EEventType.Game ? 'vs. ' : ''}${title}`}
      </TextBody>
      {start ? <TextHead size={3}>{start}</TextHead> : null}
      <Fact icon="map">
        <TextBody numberOfLines={2} size={1}>
          {placeName}
        </TextBody>
        <TextBody color="gray4" numberOfLines={2} size={1}>
          {convertEventAddress(placeName || location?.placeName, location?.address)}
        </TextBody>
      </Fact>
      <Fact icon="gr-Member">
        <TextBody size={1}>{answersText(props.rsvpSummary, props.hasParticipantLimit)}</TextBody>
        <TextBody color="secondary9" size={1}>
          {ownAnswerText(props.rsvpStatus)}
        </TextBody>
      </Fact>
      <View style={styles.row}>
        <OutlineButton onPress={props.onPressLeftButton} size="large" style={styles.fill} text="Event Detail" />
        <OutlineButton
          onPress={props.onPressRightButton}
          outLineColor="primary8"
          size="large"
          style={styles.fill}
          text={props.isAdmin ? 'Reminder ' : 'Map'}
        />
      </View>
    </CardContainer>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  fill: { flex: 1 },
  kind: { color: ColorSet.primary8 },
});
