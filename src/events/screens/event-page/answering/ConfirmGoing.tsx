/*
 * Lays out the confirm sheet purely from its props and reports guests, payment and confirmation
 * through callbacks. The price facts for the chosen attendee and guest count feed both the payment
 * row and the total, so a step of the guest counter updates the two together. While a request is
 * pending, the stepper and payment row are disabled and the sheet cannot be dismissed.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { dialogName } from '@/ui/dialogs/Card';
import { TextBody, TextHead } from '@/ui/text/texts';
import { GuestStepper } from '../../../components/GuestStepper';
import { hasFee, peopleToPayFor } from '../../../fees';
import type { EventInfo } from '../../../records';
import { getTotalPlayerString, getTotalString } from '../../../texts/fee-texts';
import { mostGuests } from '../event-state';
import type { Payment } from './answer-request';
import { type Attendee, type EventUser, priceFactsOf } from './attendees';
import { ConfirmGoingModal, type SheetProps } from './ConfirmGoingModal';
import { PaymentMethod } from './PaymentMethod';

interface ConfirmGoingProps extends SheetProps {
  event: EventInfo;
  user: EventUser;
  attendee: Attendee;
  /** Whether the user could also answer for somebody else. */
  showsName: boolean;
  /** What has changed since the user confirmed the first time. */
  notice?: string;
  /**
   * The count is held by the caller, which needs it for the request; the stepper only asks for a
   * new value.
   */
  guests: number;
  setGuests: (guests: number) => void;
  payment: Payment;
  onPressPayment: () => void;
  onPressConfirm: () => void;
}

/** The last step before "Going": guests, payment method and total. */
export function ConfirmGoing(props: ConfirmGoingProps) {
  const { event, user, attendee, showsName, notice, guests, setGuests, payment, ...others } = props;
  // What is left in sheet goes on to the modal. A prop added to this component has to be taken out
  // here or above, or it is passed down as well.
  const { onPressPayment, onPressConfirm, ...sheet } = others;
  const priceFacts = priceFactsOf(user, attendee, guests);
  const { isAdmin, hasMembership, unusedPlaces } = priceFacts;
  const { pending } = sheet;
  // One tuple serves both the label and the amount, so the two cannot be worked out from different
  // inputs.
  const totalArgs = [event, guests, payment.type ?? '', isAdmin, hasMembership, unusedPlaces] as const;
  // Counts the people to pay for twice, with the unused places and as if there were none. Counts
  // of 0 and 2 mean that the places cover everything, so this is true. Counts of 0 and 0 mean
  // nothing was owed anyway, so it is false and the payment row can give another reason.
  const isPaid =
    hasFee(event) && peopleToPayFor(priceFacts) === 0 && peopleToPayFor({ ...priceFacts, unusedPlaces: 0 }) > 0;
  const total = isPaid ? '$0.00' : getTotalString(...totalArgs);

  // The total is part of the dialog's accessible name. A member is exempt only without guests:
  // with 0 guests the payment row says so, with 1 guest it goes on to the other checks.
  return (
    <ConfirmGoingModal {...sheet} accessibilityLabel={dialogName('Confirm your RSVP', `Total ${total}`)}>
      {notice ? <TextBody style={styles.notice}>{notice}</TextBody> : null}
      {showsName ? (
        <ConfirmModalRow>
          <TextBody>RSVP as</TextBody>
          <TextBody numberOfLines={1} style={styles.name} weight={1}>
            {attendee.fullName}
          </TextBody>
        </ConfirmModalRow>
      ) : null}
      <ConfirmModalRow>
        <TextBody>Guests</TextBody>
        {event.options.allowGuests ? (
          <GuestStepper disabled={pending} guests={guests} most={mostGuests(event)} setGuests={setGuests} />
        ) : (
          <TextBody color="gray4">Not Allowed</TextBody>
        )}
      </ConfirmModalRow>
      <ConfirmModalRow>
        <TextBody>Payment method</TextBody>
        <PaymentMethod
          isCreator={isAdmin}
          isExempt={hasMembership && guests === 0}
          isPaid={isPaid}
          onPressPayment={onPressPayment}
          payment={payment}
          paymentType={event.paymentType}
          pending={pending}
        />
      </ConfirmModalRow>
      <ConfirmModalRow>
        <TextHead size={4} style={styles.total}>{`Total ${getTotalPlayerString(...totalArgs)}`}</TextHead>
        <TextHead size={4}>{total}</TextHead>
      </ConfirmModalRow>
      <PrimaryButton onPress={onPressConfirm} pending={pending} size="large" style={styles.confirm} text="Confirm" />
    </ConfirmGoingModal>
  );
}

/**
 * Defined outside the component, since a component created during render would be a new type each
 * time and remount its row, stepper included.
 */
const ConfirmModalRow = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

/**
 * The name and the total's label may shrink, so that a long one does not push its neighbour out of
 * the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    gap: 8,
    minHeight: 40,
    marginBottom: 8,
  },
  notice: { marginBottom: 8 },
  name: { flexShrink: 1 },
  total: { flexShrink: 1 },
  confirm: { marginTop: 8 },
});
