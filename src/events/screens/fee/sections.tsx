import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { navigate } from '@/foundation/navigation/service';
import type { ConnectedAccountInfo } from '@/payments/records';
import type { Fees } from '@/payments/shared/use-fees';
import { ContainerSection, Divider } from '@/ui/layout/grid';
import { PagePart } from '@/ui/page/PagePart';
import type { PageData } from '@/ui/page/use-page-data';
import { SettingsIconLinkItem } from '@/ui/rows/SettingsIconLinkItem';
import { SettingsInputItem } from '@/ui/rows/SettingsInputItem';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { TextBody } from '@/ui/text/texts';
import { IconLink } from '../../components/IconLink';
import { AmountField } from './AmountField';
import { cardFigures, type FeeForm, switchCash } from './fee-form';

export interface CashSectionProps {
  form: FeeForm;
  change: (some: Partial<FeeForm>) => void;
}

export interface CardSectionProps extends CashSectionProps {
  /** The figures would be wrong without the fee, so they wait for it. */
  fees: Pick<Fees, 'fee' | 'table'>;
  /** Where the organiser's payouts go. */
  account: Pick<PageData<ConnectedAccountInfo | null>, 'phase' | 'value' | 'reload'>;
}

export interface SettingSectionProps {
  onToggleCard: () => void;
  onMakeFree: () => void;
}

const AccountViewer = ({ last4 }: { last4: string }) => (
  <SettingsIconLinkItem onPress={() => navigate('PayoutAccount')} rightText={`**${last4}`} value="Bank/Debit Card" />
);

const Figure = ({ name, dollars, weight }: { name: string; dollars: string; weight?: 1 }) => (
  <View style={styles.figure}>
    <TextBody size={1} style={{ flexShrink: 1 }} weight={weight}>
      {name}
    </TextBody>
    <TextBody size={1} weight={weight}>{`$${dollars}`}</TextBody>
  </View>
);

export function CardSection({ form, change, fees, account }: CardSectionProps) {
  const { income, fee, total } = cardFigures(form, fees.fee);
  return (
    <>
      <AmountField caption="The minimum amount is $2." onChange={(price) => change({ price })} value={form.price} />
      <PagePart data={account} what="Your payout method">
        {(known) => known?.externalAccounts?.data?.map(({ id, last4 }) => <AccountViewer key={id} last4={last4} />)}
      </PagePart>
      <SettingsInputItem
        hideBottomBorder
        isOn={form.isApplicationFeeAddedToFee}
        onPress={(isApplicationFeeAddedToFee) => change({ isApplicationFeeAddedToFee })}
        value="Add transaction fee to price"
      />
      <PagePart data={fees.table} what="The transaction fee">
        {() => (
          <View style={styles.summary}>
            <Figure dollars={income} name="Actual amount you will receive" />
            <Figure dollars={fee} name="Transaction fee" />
            <Divider color={ColorSet.gray7} height={1} />
            <Figure dollars={total} name="Total Price" weight={1} />
          </View>
        )}
      </PagePart>
      <SettingsSeperator />
    </>
  );
}

export function CashSection({ form, change }: CashSectionProps) {
  return (
    <>
      {form.allowCard ? (
        <SettingsInputItem
          hideBottomBorder
          isOn={form.allowCash}
          onPress={(isOn) => change(switchCash(isOn, form))}
          value="Accept cash payments"
        />
      ) : null}
      {form.allowCash ? <AmountField onChange={(cash) => change({ cash })} value={form.cash} /> : null}
    </>
  );
}

export function SettingSection({ allowCard, onToggleCard, onMakeFree }: SettingSectionProps & { allowCard: boolean }) {
  return (
    <ContainerSection rowMarginTop={1}>
      <IconLink kind="add" onPress={onToggleCard} text={allowCard ? 'Allow only cash' : 'Allow card payment'} />
      <IconLink kind="remove" onPress={onMakeFree} text="Make free event" />
    </ContainerSection>
  );
}

const styles = StyleSheet.create({
  summary: {
    gap: 10,
    marginHorizontal: SectionMargin,
    marginTop: 8,
    marginBottom: 24,
    padding: 16,
    borderRadius: 8,
    backgroundColor: ColorSet.gray9,
  },
  figure: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
});
