import { useEffect } from 'react';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { EventPaymentType } from '@/foundation/enums';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch } from '@/foundation/store/hooks';
import { Container } from '@/ui/layout/grid';
import { PagePart } from '@/ui/page/PagePart';
import { SettingsPaymentCardItem } from '@/ui/rows/SettingsPaymentCardItem';
import { LOGO_SIZE, SavedCardRow } from '../../components/SavedCardRow';
import { useFreshCards } from '../../components/use-fresh-cards';
import type { CardInfo } from '../../records';
import { AddLink } from '../../shared/parts';

const CARD_ONLY = 'You cannot change the payment method because the host accepts card only. ';

/** Passes the chosen card, or cash, to the calling screen and goes back. */
export default function ChoosePaymentScreen({ navigation, route }: ScreenProps<'ChoosePayment'>) {
  const { choosePayment, paymentType, hideCash, navigateAdd } = route.params ?? {};
  const dispatch = useAppDispatch();
  const cards = useFreshCards();
  const isCardOnly = paymentType === EventPaymentType.CardOnly;

  useEffect(() => {
    if (navigateAdd) navigate('AddCard');
  }, [navigateAdd]);

  const chooseMethod = (card: CardInfo | undefined, kind: 'card' | 'cash') => {
    // A second press, while the screen slides away, would close the one below too.
    if (!navigation.isFocused()) return;
    if (isCardOnly && kind === 'cash') {
      dispatch(openGlobalConfirmModal({ text: CARD_ONLY, buttonText: 'Ok' }));
      return;
    }
    choosePayment?.(card, kind);
    navigation.goBack();
  };

  return (
    <Container>
      <PagePart data={cards} what="Your cards">
        {(saved) =>
          saved.map((card) => <SavedCardRow card={card} key={card.id} onPress={() => chooseMethod(card, 'card')} />)
        }
      </PagePart>
      {hideCash || isCardOnly ? null : (
        <SettingsPaymentCardItem
          leftIcon={{ url: 'cash', ...LOGO_SIZE }}
          onPress={() => chooseMethod(undefined, 'cash')}
          value="Cash"
        />
      )}
      <AddLink onPress={() => navigate('AddCard')} text="Add card" />
    </Container>
  );
}
