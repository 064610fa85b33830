/*
 * Lists the packages of one published listing under its payout method, and starts adding, editing
 * and deleting them. The coaching slice of the store records which listing its packages were read
 * for, so the screen compares that id with its own route before showing anything. It checks again
 * whenever it gains focus and reads the packages anew when they belong to another listing.
 * Deletions are refused when no other active package would remain.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { useAsk } from '@/foundation/flows/ask';
import { SectionMargin } from '@/foundation/grid';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { push } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { payoutAccount } from '@/payments/selectors';
import { ListTopButton } from '@/ui/buttons/ListTopButton';
import { PageSection } from '@/ui/layout/PageSection';
import { PagedList } from '@/ui/lists/PagedList';
import { wholeList } from '@/ui/lists/whole-list';
import { CustomSpinner } from '@/ui/loading/CustomSpinner';
import { GoneNotice } from '@/ui/page/Notice';
import { PagePart } from '@/ui/page/PagePart';
import { useStoredData } from '@/ui/page/use-stored-data';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { TextHead } from '@/ui/text/texts';
import { deletePackage, navigateEditPackages } from '../../actions';
import { FigureRow } from '../../components/FigureRow';
import { useConfirmRefunds } from '../../components/use-confirm-refunds';
import { requestOfPackage } from '../../package-request';
import { coachingOf, editPackagesOf } from '../../selectors';
import { PackageItem } from './PackageItem';
import { hasOtherActive, KEEP_ONE_ACTIVE, REMOVE_PACKAGE } from './package-form';

/** The packages of a published listing. Each change goes straight to the back end. */
export default function EditPackages({ route }: ScreenProps<'EditPackages'>) {
  const { coachId } = route.params;
  const dispatch = useAppDispatch();
  const ask = useAsk();
  const confirm = useConfirmRefunds();
  const packages = useAppSelector(editPackagesOf(coachId));
  // `shownId` is the listing that the stored packages belong to. With 3 in the store and 8 in the
  // route, `isRead` is false and the packages must be read first.
  const { editPackagesOf: shownId, fetchingPackages, packagesFailed, arePackagesGone } = useAppSelector(coachingOf);
  const isRead = shownId === coachId;
  const isFocused = useIsFocused();
  // `void` drops the result of the dispatch, so this promise resolves at once. Progress is seen
  // through `fetchingPackages`, not by awaiting `reload`.
  const reload = async () => void dispatch(navigateEditPackages(coachId));
  // An effect event sees the current `isRead` and `fetchingPackages` without making them
  // dependencies. As dependencies they would run the effect again when a failed read ends, and it
  // would repeat the request over and over; this way a retry waits for the next focus or for the
  // list's own `reload`.
  const readIfNeeded = useEffectEvent(() => {
    if (!isRead && !fetchingPackages) void reload();
  });
  // Another tab may have opened the packages of another listing meanwhile.
  useEffect(() => {
    if (isFocused) readIfNeeded();
  }, [isFocused]);
  // The second condition covers the first render, before the effect has dispatched: nothing is
  // being fetched yet, but the stored packages are not this listing's. A failed read passes
  // through, so that the list can show the failure.
  if (fetchingPackages || !(isRead || packagesFailed)) return <CustomSpinner />;
  if (arePackagesGone) return <GoneNotice text="This listing is not available." />;

  // The id names the package to the back end, while the index finds it among its neighbours. With
  // one active and one inactive package, removing the active one is refused and removing the
  // inactive one goes on to the confirmation.
  const remove = (packageId: number, index: number) => {
    const act = () => ask(deletePackage(packageId, coachId));
    if (hasOtherActive(packages, index)) void confirm({ coachId, packageId }, { ...REMOVE_PACKAGE, act });
    else dispatch(openGlobalConfirmModal(KEEP_ONE_ACTIVE));
  };

  return (
    <PagedList
      empty="No packages to show"
      header={<Header coachId={coachId} />}
      list={wholeList({ value: packages, phase: packagesFailed ? 'failed' : 'ready', reload })}
      renderItem={(offer, packageIndex) => (
        <PackageItem
          isPublished
          offer={requestOfPackage(offer)}
          onEditPress={() => push('CreateTrainingStep6', { packageMode: 'edit', packageIndex, edit: true, coachId })}
          onRemovePress={() => remove(offer.id, packageIndex)}
        />
      )}
    />
  );
}

/**
 * Sits inside the list's header, so it scrolls with the packages. An account without external
 * accounts yields no rows, as the optional chain ends in undefined.
 */
function Header({ coachId }: { coachId: number }) {
  const account = useStoredData(payoutAccount);
  return (
    <>
      <PageSection heading="Payout Method">
        <PagePart data={account} isInset what="Your payout method">
          {(known) =>
            known?.externalAccounts?.data?.map(({ id, last4 }) => (
              <FigureRow key={id} label="Bank/Debit Card" value={`**** ${last4}`} />
            ))
          }
        </PagePart>
      </PageSection>
      <SettingsSeperator />
      <View style={styles.heading}>
        <TextHead accessibilityRole="header" size={3}>
          Packages
        </TextHead>
        <ListTopButton
          onPress={() => push('CreateTrainingStep6', { packageMode: 'add', edit: true, coachId })}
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
