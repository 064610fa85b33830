import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { openGlobalFailModal } from '@/foundation/common/actions';
import { SectionMargin } from '@/foundation/grid';
import { writeOnce } from '@/foundation/http/write-once';
import { useAppDispatch } from '@/foundation/store/hooks';
import { useAct } from '@/ui/form/use-act';
import { CustomPicker } from '@/ui/inputs/CustomPicker';
import { Container, ContainerSection } from '@/ui/layout/grid';
import { PagePart } from '@/ui/page/PagePart';
import { useStoredData } from '@/ui/page/use-stored-data';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { TextBody } from '@/ui/text/texts';
import { dayLabel, PAYOUT_DAYS } from '../../account-rows';
import { getStripeAccount, updateStripeAccount } from '../../actions';
import { findAccount } from '../../find-account';
import { payoutAccount } from '../../selectors';
import { PaymentService } from '../../service';
import { Heading } from '../../shared/parts';

const NOT_CHANGED = {
  headerText: "Can't change",
  text: 'Change payout schedule is failed. Please try again',
  buttonText: 'Dismiss',
};

/** Sets the weekday of the payouts, as soon as one is picked. */
export default function PayoutScheduleScreen() {
  const dispatch = useAppDispatch();
  const act = useAct();
  const account = useStoredData(payoutAccount);

  const choose = (day: string) =>
    act(
      async () => {
        const { payoutSchedule } = await writeOnce({
          send: () => PaymentService.changePayoutSchedule({ weekly_anchor: day }),
          find: async () => {
            const known = await findAccount();
            return known?.payoutSchedule?.weekly_anchor === day ? known : undefined;
          },
          whether: 'the payout day was changed',
          what: day,
        });
        if (account.value) dispatch(updateStripeAccount({ ...account.value, payoutSchedule }));
        dispatch(getStripeAccount());
      },
      { onFailure: (error) => dispatch(openGlobalFailModal(error, NOT_CHANGED)) },
    );

  return (
    <Container>
      <View style={styles.interval}>
        <TextBody>Choose how often you want to receive the money to your account</TextBody>
        <View style={styles.box}>
          <TextBody weight={1}>Weekly</TextBody>
        </View>
      </View>
      <SettingsSeperator />
      <Heading text="Payout day" />
      <PagePart data={account} what="Your payout day">
        {(known) => (
          <ContainerSection rowMarginTop={1}>
            <CustomPicker
              header="Day"
              title="Select the day"
              value={dayLabel(known?.payoutSchedule?.weekly_anchor ?? '')}
            >
              {PAYOUT_DAYS.map((day) => (
                <PickerModalItem key={day} label={dayLabel(day)} onPress={() => choose(day)} />
              ))}
            </CustomPicker>
          </ContainerSection>
        )}
      </PagePart>
    </Container>
  );
}

const styles = StyleSheet.create({
  interval: { gap: 16, padding: SectionMargin },
  box: { alignItems: 'center', padding: 12, borderWidth: 1, borderRadius: 4, borderColor: ColorSet.gray2 },
});
