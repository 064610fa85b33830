/*
 * Shows how many people are going, a note on the event's reach, and a pressable row of avatars
 * with an optional button. `headCountOf` and `avatarsOf` do the counting and pick the avatars,
 * while this code decides which source to count from and which parts appear. The row and the
 * button inside it report their presses through separate callbacks.
 */
import { StyleSheet, View } from 'react-native';
import { EEventType } from '@/foundation/enums';
import { GradientButton } from '@/ui/buttons/GradientButton';
import { Icon } from '@/ui/icons/Icon';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { Row } from '@/ui/lists/Row';
import { PressableCard } from '@/ui/rows/PressableCard';
import { TextBody, TextCaption, TextHead } from '@/ui/text/texts';
import { headCountOf } from '../../../capacity';
import type { EventInfo, RsvpInfo } from '../../../records';
import { nameAndPhotoOf } from '../../participants/participant';
import { avatarsOf, reachTextOf } from './attendance';

interface RsvpSectionProps {
  event: EventInfo;
  /** Those who are going. Until they are read, the event's own count stands in. */
  rsvps?: RsvpInfo[];
  onRsvpPress: () => void;
  /** Invites to a private event, and shares any other. Without it there is no button. */
  onSharePress?: () => void;
}

/** Who is going. The whole row leads to the participant list. */
export function RsvpSection({ event, rsvps, onRsvpPress, onSharePress }: RsvpSectionProps) {
  const title = event.eventType === EEventType.PublicEvent ? 'Participants' : 'Attendances';
  // Undefined for a public event, whose heading is then the title alone.
  const reach = reachTextOf(event);
  // An unread list and an empty one differ here. With `summary.going` at 7 and no list yet, the
  // title says 7, and neither avatars nor the line for an empty event appear. A list that has been
  // read and is empty gives 0 and shows that line.
  const headCount = rsvps ? headCountOf(rsvps) : event.summary.going;
  return (
    <>
      <View style={styles.heading}>
        <TextHead accessibilityRole="header" size={3}>
          {`${title} (${headCount})`}
        </TextHead>
        {reach ? (
          <TextBody color="secondary9" size={1}>
            {reach}
          </TextBody>
        ) : null}
      </View>
      <PressableCard accessibilityLabel="Show the participants" onPress={onRsvpPress} style={styles.row}>
        {avatarsOf(rsvps ?? []).map(({ rsvp, overLayNumber }) => (
          <Row
            draw={() => <RsvpProfilePic overLayNumber={overLayNumber} photo={nameAndPhotoOf(rsvp).photo} />}
            item={rsvp}
            key={rsvp.id}
          />
        ))}
        {headCount === 0 ? (
          <TextBody color="gray4" style={styles.nobody}>
            No one is going yet.
          </TextBody>
        ) : null}
        {onSharePress ? (
          <GradientButton
            icon="iconOutlinePrimaryAddcircular"
            onPress={onSharePress}
            text={event.eventType === EEventType.PrivateEvent ? 'Invite' : 'Share'}
          />
        ) : null}
        <Icon height={14} name="iconFilledRightArrow" style={styles.arrow} width={8} />
      </PressableCard>
    </>
  );
}

/**
 * A number lays a dark layer with "+N" over the photo. With five answers that bring 0, 2, 0, 1 and
 * 0 guests, there are 8 heads: three plain pictures, then a fourth with +5. The fifth answer gets
 * no picture.
 */
function RsvpProfilePic({ photo, overLayNumber }: { photo: string; overLayNumber?: number }) {
  return (
    <View style={styles.picture}>
      <ImageWrapper backgroundColor="gray4" height={36} photoUrl={photo} type="avatar" width={36} />
      {overLayNumber === undefined ? null : (
        <View style={styles.overlay}>
          <TextCaption color="white" weight={1}>{`+${overLayNumber}`}</TextCaption>
        </View>
      )}
    </View>
  );
}

/**
 * The picture's radius is half its width of 36, which makes it a circle, and the hidden overflow
 * clips the overlay to the same shape.
 */
const styles = StyleSheet.create({
  heading: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 36 },
  nobody: { flexShrink: 1 },
  arrow: { marginLeft: 'auto' },
  picture: { borderRadius: 18, overflow: 'hidden' },
  overlay: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'center',
    alignItems: 'center',
    backgroundColor: 'rgba(34, 34, 34, 0.7)',
  },
});
