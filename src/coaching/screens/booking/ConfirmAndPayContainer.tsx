/*
 * Shows what the chosen package costs, lets the user settle on a card, and starts the payment. The
 * amounts and the payment itself come from useBooking; this screen adds the choice of the card. A
 * card picked in the chooser goes before the usual one, and the result decides what the button
 * does: pay, open the chooser, or offer to add a card.
 */
import { useState } from 'react';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { EventPaymentType } from '@/foundation/enums';
import { centToDollar, dollarText } from '@/foundation/money';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { cardsOf, usualCard } from '@/payments/selectors';
import { getBrandLogo } from '@/payments/shared/card-brands';
import { Heading } from '@/payments/shared/parts';
import { ListTopButton } from '@/ui/buttons/ListTopButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { BottomBar } from '@/ui/layout/BottomBar';
import { Container } from '@/ui/layout/grid';
import { PageSection } from '@/ui/layout/PageSection';
import { PagePart } from '@/ui/page/PagePart';
import { useStoredData } from '@/ui/page/use-stored-data';
import { SettingsPaymentCardItem } from '@/ui/rows/SettingsPaymentCardItem';
import { TextBody } from '@/ui/text/texts';
import { FigureRow } from '../../components/FigureRow';
import { Line } from '../../components/Line';
import { useBooking } from './use-booking';

/**
 * For a user who is known to have no card. The action is added where the dialog opens, since it
 * needs the screen's chooseCard.
 */
const NO_CARD = {
  headerText: 'Add card',
  text: 'This package accepts credit cards as its payment method. Please add a card',
  buttonText: 'Add card',
  cancel: true,
};

/** What the booking costs and which card pays for it. */
export default function ConfirmAndPayContainer(props: ScreenProps<'ConfirmCoachCheckout'>) {
  const { sessions, product } = props.route.params.selectedPackage;
  const dispatch = useAppDispatch();
  // The button is not tied to the amounts: it can be pressed while the fee is missing, and payWith
  // then has to put the total to the user before it charges.
  const { amounts, payWith } = useBooking(props);
  // Keeps the id and not the card, so that the card shown comes from the latest list, and a pick
  // that is gone from it gives way to the usual card.
  const [pickedId, setPickedId] = useState<string>();
  const usual = useStoredData(usualCard);
  // The picked one may have been removed since.
  const card = useAppSelector(cardsOf)?.find(({ id }) => id === pickedId) ?? usual.value;

  const chooseCard = () =>
    navigate('ChoosePayment', {
      // Without a card in the answer, the earlier pick stays.
      choosePayment: (picked) => picked && setPickedId(picked.id),
      paymentType: EventPaymentType.CardOnly,
      hideCash: true,
    });
  // Undefined and null differ here. Undefined means that the cards are not known, perhaps because
  // loading failed, so the chooser opens, where they can be loaded again. Null means that there is
  // no card, so the user is asked to add one.
  const pay = () => {
    if (card) void payWith(card.id);
    else if (card === undefined) chooseCard();
    else dispatch(openGlobalConfirmModal({ ...NO_CARD, onPress: chooseCard }));
  };

  // For five sessions at $54 the sessions come to $270, and a total of $292.02 is $22.02 above
  // that. Without a card, the part for the usual card stands in its place, so "Add card" is not
  // offered when the cards failed to load.
  return (
    <>
      <Container>
        <PageSection heading="Summary">
          <FigureRow label="Q. Number of Sessions" value={sessions} />
          <FigureRow label="P. Your price per session" value={`$${centToDollar(product.price)}`} />
          <PagePart data={amounts} isInset what="The fee">
            {({ fee, total }) => (
              <>
                <FigureRow label="Fee" value={`$${dollarText(fee)}`} />
                <Line />
                <FigureRow isSum label="Total(USD)" value={`$${dollarText(total)}`} />
              </>
            )}
          </PagePart>
        </PageSection>
        <Line />
        <Heading text="Payment Method" />
        {card ? (
          <SettingsPaymentCardItem
            leftIcon={{ url: getBrandLogo(card.brand), width: 38, height: 25 }}
            onPress={chooseCard}
            rightText="Change"
            value={`****${card.last4}`}
          />
        ) : (
          <PagePart data={usual} what="Your cards">
            {() => <ListTopButton icon onPress={() => navigate('AddCard')} padding text="Add card" />}
          </PagePart>
        )}
        <PageSection>
          <TextBody color="gray4" size={1}>
            By clicking the button below, you agree to the{' '}
            <TextBody color="primary8" onPress={() => navigate('Terms')} size={1}>
              Terms of Use
            </TextBody>{' '}
            and{' '}
            <TextBody color="primary8" onPress={() => navigate('PrivacyPolicy')} size={1}>
              Privacy Policy.
            </TextBody>
          </TextBody>
        </PageSection>
      </Container>
      <BottomBar>
        <PrimaryButton onPress={pay} size="large" text="Confirm and Pay" />
      </BottomBar>
    </>
  );
}
