import { useFocusEffect } from '@react-navigation/native';
import { useAsk } from '@/foundation/flows/ask';
import { navigate } from '@/foundation/navigation/service';
import { analyticsScreen } from '@/foundation/reporting/analytics';
import { useAct } from '@/ui/form/use-act';
import { useConfirm } from '@/ui/form/use-confirm';
import { Container } from '@/ui/layout/grid';
import { PagePart } from '@/ui/page/PagePart';
import { SettingsLinkItem } from '@/ui/rows/SettingsLinkItem';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { dispatchChangeDefaultCard, dispatchRemoveCard } from '../actions';
import { SavedCardRow } from '../components/SavedCardRow';
import { useFreshCards } from '../components/use-fresh-cards';
import { PayoutMethod } from '../shared/PayoutMethod';
import { AddLink, Caption, Heading } from '../shared/parts';

const reportVisit = () => void analyticsScreen('Payment Settings');

/** The saved cards, the payout method, and links to the transaction history. */
export default function PaymentSettingsScreen() {
  const act = useAct();
  const ask = useAsk();
  const confirm = useConfirm();
  const cards = useFreshCards();
  useFocusEffect(reportVisit);

  const askToRemove = (cardId: string) =>
    confirm({
      headerText: 'Remove Card',
      text: 'Are you sure you want to to remove this card?',
      buttonText: 'Ok',
      act: () => ask(dispatchRemoveCard(cardId)),
      withSpinner: false,
    });

  const makeDefault = (cardId: string) => act(() => ask(dispatchChangeDefaultCard(cardId)), { withSpinner: false });

  return (
    <Container>
      <Heading text="Payment Method" />
      <PagePart data={cards} what="Your cards">
        {(saved) =>
          saved.map((card) => (
            <SavedCardRow
              card={card}
              key={card.id}
              onRemovePress={() => askToRemove(card.id)}
              setDefaultCard={() => makeDefault(card.id)}
              showMenu={saved.length > 1}
            />
          ))
        }
      </PagePart>
      <AddLink onPress={() => navigate('AddCard')} text="Add card" />
      <Caption text="Payment methods are used to pay for your events." />
      <SettingsSeperator />

      <Heading text="Payout Method" />
      <PayoutMethod />
      <SettingsSeperator />

      <Heading text="Transaction History" />
      <SettingsLinkItem onPress={() => navigate('TransactionHistory', { chosen: 'paid' })} value="Paid" />
      <SettingsLinkItem onPress={() => navigate('TransactionHistory', { chosen: 'received' })} value="Received" />
      <Caption text="Check details for the payments you made and received." />
    </Container>
  );
}
