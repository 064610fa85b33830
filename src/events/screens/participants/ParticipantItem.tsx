import { Pressable, StyleSheet, View } from 'react-native';
import { ERole } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import { RoleBadge } from '@/members/shared/RoleBadge';
import { MenuPress } from '@/ui/buttons/IconPress';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextBody, TextCaption } from '@/ui/text/texts';
import {
  answerTimeOf,
  hasAnswered,
  holdsMembership,
  nameAndPhotoOf,
  type Participant,
  paymentLineOf,
} from './participant';

interface ParticipantItemProps {
  row: Participant;
  /** A press on the three dots. */
  onPress: () => void;
  onNamePress: () => void;
  showPaymentStatus?: boolean;
  /** Whether the event takes no cash. */
  isCardOnly?: boolean;
  hideTime?: boolean;
}

export function ParticipantItem(props: ParticipantItemProps) {
  const { row, onPress, onNamePress, showPaymentStatus = false, isCardOnly, hideTime } = props;
  const { name, photo } = nameAndPhotoOf(row);
  const rsvp = hasAnswered(row) ? row : undefined;
  const { payment, guests } = rsvp ? paymentLineOf(rsvp, showPaymentStatus, isCardOnly) : {};
  const time = rsvp && !hideTime ? answerTimeOf(rsvp) : '';
  return (
    <View style={styles.row} testID="participant">
      <Pressable onPress={onNamePress} role="button" style={styles.person}>
        <View>
          <ImageWrapper borderRadius={22} height={44} photoUrl={photo} type="avatar" width={44} />
          {showPaymentStatus && rsvp && holdsMembership(rsvp) ? (
            <View style={styles.badge}>
              <RoleBadge of={ERole.Membership} />
            </View>
          ) : null}
        </View>
        <View style={styles.texts}>
          <TextBody numberOfLines={1} weight={1}>
            {name}
          </TextBody>
          {payment || guests ? (
            <TextCaption size={1}>
              {payment === 'Paid' ? (
                <TextCaption color="primary8" size={1}>
                  {payment}
                </TextCaption>
              ) : (
                payment
              )}
              {guests}
            </TextCaption>
          ) : null}
          {time ? <TextCaption size={1}>{time}</TextCaption> : null}
        </View>
      </Pressable>
      <MenuPress label={`Options for ${name}`} onPress={onPress} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: SectionMargin },
  person: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 72 },
  badge: { position: 'absolute', top: -4, right: -6 },
  texts: { flex: 1 },
});
