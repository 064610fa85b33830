import { useStore } from 'react-redux';
import { EventPaymentType } from '@/foundation/enums';
import { navigate } from '@/foundation/navigation/service';
import type { RootState } from '@/foundation/store/state';
import { accountStatusOf, payoutAccount, payoutAccountOf } from '@/payments/selectors';
import { useAct } from '@/ui/form/use-act';
import { CustomPicker } from '@/ui/inputs/CustomPicker';
import { useStoredData } from '@/ui/page/use-stored-data';
import { useDialog } from '../../../components/use-dialog';
import type { EventForm, FieldsOf } from '../rules/event-form';
import { canTakeCards } from '../rules/fee-access';
import { FormSection } from './FormSection';

interface FeeFieldsProps extends FieldsOf<EventForm> {
  summary: string;
  isNew: boolean;
  /** Called before the fee screen opens. If it resolves to false, it has already shown the user why. */
  mayChange?: () => Promise<boolean>;
}

/** The row that opens the fee screen. An organiser without a payout method is first offered to set one up. */
export function FeeFields({ values: { feeSettings }, change, summary, isNew, mayChange }: FeeFieldsProps) {
  const store = useStore<RootState>();
  const act = useAct();
  // The organiser may set up a payout method in the middle of a new event.
  const account = useStoredData(payoutAccount, { reloadIf: () => isNew });
  const { show, dialog } = useDialog();

  const openAs = (paymentType: EventPaymentType) =>
    navigate('Fee', {
      feeInfo: { ...feeSettings, paymentType },
      setFeeInfo: (settings) => change({ feeSettings: settings, isFeeSet: true }),
    });

  const press = async () => {
    if (mayChange && !(await mayChange())) return;
    if (account.value === undefined && !(await act(account.readIfMissing))) return;
    const { paymentType } = feeSettings;
    const now = store.getState();
    if (canTakeCards(payoutAccountOf(now), accountStatusOf(now)))
      return openAs(isNew && paymentType === EventPaymentType.Free ? EventPaymentType.CardOnly : paymentType);
    show({
      headerText: 'Set up a payout method',
      text: 'Please set up your payout method to enable your players to pay with their card. You will still have the  option to accept cash. ',
      buttonText: 'Add payout method',
      onPress: () => navigate('AddPayoutForEvent'),
      cancel: true,
      bottomText: 'Just want to collect cash?',
      onBottomTextPress: () => openAs(EventPaymentType.CashOnly),
    });
  };

  return (
    <FormSection title="Registration Fee">
      <CustomPicker
        iconType="right"
        isWide
        onPress={() => void press()}
        title="Registration Fee"
        type="static"
        value={summary}
      />
      {dialog}
    </FormSection>
  );
}
