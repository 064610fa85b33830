/*
 * Shows the draft's packages before the listing is published and lets each be edited, removed or
 * joined by another. The packages come from the store, and edits happen on the package step, which
 * is pushed with a mode and a position. Publishing goes through `askOnce`, but with an empty draft
 * it opens a dialog that leads to adding a package instead.
 */
import { StyleSheet, View } from 'react-native';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate, push } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { ListTopButton } from '@/ui/buttons/ListTopButton';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useConfirm } from '@/ui/form/use-confirm';
import { BottomBar } from '@/ui/layout/BottomBar';
import { Container } from '@/ui/layout/grid';
import { createCoachingAction, removeAddCoackingPackage } from '../../actions';
import { useAskOnce } from '../../components/use-ask-once';
import { coachingOf } from '../../selectors';
import { NoCoach } from '../../shared/NoCoach';
import { PackageItem } from './PackageItem';
import { REMOVE_PACKAGE } from './package-form';

/**
 * No `packageIndex` is passed, so the package step starts from an empty form and treats the first
 * save as a new package.
 */
const addPackage = () => push('CreateTrainingStep6', { packageMode: 'add' });

/**
 * The dialog's button runs `addPackage` directly, so the user gets from the refusal to the form in
 * one press.
 */
const NO_PACKAGE = {
  headerText: 'Add package',
  text: 'You have to add at least one package',
  buttonText: 'Add package',
  onPress: addPackage,
};

/** The end of the wizard: the draft's packages, and the button that publishes the listing. */
export default function CreateTrainingReview({ navigation }: ScreenProps<'CreateTrainingReview'>) {
  const dispatch = useAppDispatch();
  const confirm = useConfirm();
  const askOnce = useAskOnce(navigation);
  const { createPackages: packages, createdCoachId } = useAppSelector(coachingOf);
  // The Publish button stays enabled with zero packages: pressing it then explains what is needed,
  // and `createCoachingAction` is not even created.
  const publish = () =>
    packages.length > 0 ? askOnce(createCoachingAction()) : dispatch(openGlobalConfirmModal(NO_PACKAGE));

  return (
    <>
      <Container>
        {packages.map((offer, packageIndex) => (
          <PackageItem
            // biome-ignore lint/suspicious/noArrayIndexKey: a draft's package is known by position only
            key={packageIndex}
            offer={offer}
            onEditPress={() => push('CreateTrainingStep6', { packageMode: 'edit', packageIndex })}
            onRemovePress={() =>
              confirm({
                ...REMOVE_PACKAGE,
                // The position is the draft package's sole identity here, so it must match the
                // list as it was rendered. The edit button passes the same index to the package
                // step.
                act: () => dispatch(removeAddCoackingPackage(packageIndex)),
                withSpinner: false,
              })
            }
          />
        ))}
        <ListTopButton icon onPress={addPackage} padding text="Add another package" />
        {packages.length === 0 ? <NoCoach text="You have to add atleast one or more packages" /> : null}
      </Container>
      <BottomBar style={styles.bar}>
        {/* Once the listing is published, its profile is edited from the list of listings. */}
        {createdCoachId === null ? (
          <View style={styles.half}>
            <OutlineButton onPress={() => navigate('CreateTrainingStep4')} size="large" text="Back to edit" />
          </View>
        ) : null}
        <View style={styles.half}>
          <PrimaryButton onPress={publish} size="large" text="Publish" />
        </View>
      </BottomBar>
    </>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  half: { flex: 1 },
});
