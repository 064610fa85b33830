import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { navigate } from '@/foundation/navigation/service';
import { ContainerSection, Divider } from '@/ui/layout/grid';
import { FailedNotice } from '@/ui/page/Notice';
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
  /** In cents. */
  transactionFee: number;
  /** Given when the fee could not be read. The figures would be wrong without it, so they are left out. */
  retryFee?: () => void;
  /** Where the organiser's payouts go. */
  externalAccounts: { id: string; last4: string }[];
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

export function CardSection({ form, change, transactionFee, retryFee, externalAccounts }: CardSectionProps) {
  const { income, fee, total } = cardFigures(form, transactionFee);
  return (
    <>
      <AmountField caption="The minimum amount is $2." onChange={(price) => change({ price })} value={form.price} />
      {externalAccounts.map(({ id, last4 }) => (
        <AccountViewer key={id} last4={last4} />
      ))}
      <SettingsInputItem
        hideBottomBorder
        isOn={form.isApplicationFeeAddedToFee}
        onPress={(isApplicationFeeAddedToFee) => change({ isApplicationFeeAddedToFee })}
        value="Add transaction fee to price"
      />
      {retryFee ? (
        <FailedNotice retry={retryFee} text="The transaction fee could not be loaded." />
      ) : (
        <View style={styles.summary}>
          <Figure dollars={income} name="Actual amount you will receive" />
          <Figure dollars={fee} name="Transaction fee" />
          <Divider color={ColorSet.gray7} height={1} />
          <Figure dollars={total} name="Total Price" weight={1} />
        </View>
      )}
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
