import { StyleSheet, View } from 'react-native';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { useAsk } from '@/foundation/flows/ask';
import { SectionMargin } from '@/foundation/grid';
import { push } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { payoutAccountOf } from '@/payments/selectors';
import { ListTopButton } from '@/ui/buttons/ListTopButton';
import { useConfirm } from '@/ui/form/use-confirm';
import { PageSection } from '@/ui/layout/PageSection';
import { PagedList } from '@/ui/lists/PagedList';
import { wholeList } from '@/ui/lists/whole-list';
import { CustomSpinner } from '@/ui/loading/CustomSpinner';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { TextHead } from '@/ui/text/texts';
import { deletePackage, navigateEditPackages } from '../../actions';
import { FigureRow } from '../../components/FigureRow';
import { coachingOf } from '../../selectors';
import { PackageItem } from './PackageItem';
import { hasOtherActive, KEEP_ONE_ACTIVE, REMOVE_PACKAGE, requestOfPackage } from './package-form';

/** The packages of the listing that is being managed. Each change goes straight to the back end. */
export default function EditPackages() {
  const dispatch = useAppDispatch();
  const ask = useAsk();
  const confirm = useConfirm();
  const { editPackages: packages, fetchingPackages, packagesFailed } = useAppSelector(coachingOf);
  if (fetchingPackages) return <CustomSpinner />;

  const reload = async () => void dispatch(navigateEditPackages());
  const remove = (id: number, index: number) => {
    if (hasOtherActive(packages, index)) confirm({ ...REMOVE_PACKAGE, act: () => ask(deletePackage(id)) });
    else dispatch(openGlobalConfirmModal(KEEP_ONE_ACTIVE));
  };

  return (
    <PagedList
      empty="No packages to show"
      header={<Header />}
      list={wholeList({ value: packages, phase: packagesFailed ? 'failed' : 'ready', reload })}
      renderItem={(offer, packageIndex) => (
        <PackageItem
          isPublished
          offer={requestOfPackage(offer)}
          onEditPress={() => push('CreateTrainingStep6', { packageMode: 'edit', packageIndex, edit: true })}
          onRemovePress={() => remove(offer.id, packageIndex)}
        />
      )}
    />
  );
}

function Header() {
  const methods = useAppSelector(payoutAccountOf)?.externalAccounts?.data ?? [];
  return (
    <>
      <PageSection heading="Payout Method">
        {methods.map(({ id, last4 }) => (
          <FigureRow key={id} label="Bank/Debit Card" value={`**** ${last4}`} />
        ))}
      </PageSection>
      <SettingsSeperator />
      <View style={styles.heading}>
        <TextHead accessibilityRole="header" size={3}>
          Packages
        </TextHead>
        <ListTopButton
          onPress={() => push('CreateTrainingStep6', { packageMode: 'add', edit: true })}
          padding
          text="Add"
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    marginTop: 12,
    paddingLeft: SectionMargin,
  },
});
