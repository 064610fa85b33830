/*
 * Draws one of two pages from the route's parameters: a success page when they carry a slug,
 * otherwise an in-progress page from which publishing can be tried again. The second page reads
 * the payout account afresh and lets the result decide between a button that publishes and one
 * that leads to adding a payout method. Both share the way to the list of listings, which is
 * opened for the draft's group and not for whichever group is selected.
 */
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { useFreshAccount } from '@/payments/shared/use-fresh-account';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { Page } from '@/ui/page/Page';
import { createCoachingAction } from '../../actions';
import { ResultPage } from '../../components/ResultPage';
import { useAskOnce } from '../../components/use-ask-once';
import { coachingOf } from '../../selectors';

const NOT_PUBLISHED =
  "Your listing was not able to be published because you haven't set up a payment method. Please add a payout method to publish your listing.";
const CAN_BE_PUBLISHED = 'Your payout method is set up. You can publish your listing now.';

/** The result of publishing. It counts as published only with a slug. */
export default function CoachCreatedContainer(props: ScreenProps<'CoachCreated'>) {
  const { navigation, route } = props;
  const published = route.params;
  // The draft may have been continued from the list of another group, which is still open below.
  const groupId = useAppSelector((state) => coachingOf(state).createGroupId) ?? undefined;
  const manage = () => navigate('ManageCoachingList', { groupId });
  if (!published?.coachSlug) return <InProgress {...props} onManage={manage} />;

  // Going back first takes this page off the stack, so that "Back" on the page opened next does
  // not return to it. The focus check keeps a second press from going back once more.
  const leaveFor = (open: () => void) => () => {
    if (navigation.isFocused()) navigation.goBack();
    open();
  };
  return (
    <ResultPage heading="Published" icon="applied" text="You successfully published your listing">
      <PrimaryButton onPress={leaveFor(() => navigate('CoachPage', published))} size="large" text="Ok" />
      <OutlineButton onPress={leaveFor(manage)} size="large" text="Manage listings" />
    </ResultPage>
  );
}

/** The user may be back from adding the payout method that was missing. */
function InProgress({ navigation, onManage }: ScreenProps<'CoachCreated'> & { onManage: () => void }) {
  const askOnce = useAskOnce(navigation);
  // The draft may have been discarded from the list meanwhile.
  const hasDraft = useAppSelector((state) => coachingOf(state).createPackages.length > 0);
  // The text below is chosen only once the account read has an answer, so a failed read does not
  // pass for a missing payout method.
  return (
    <Page data={useFreshAccount()}>
      {(account) => (
        <ResultPage heading="In progress" icon="failed" text={account ? CAN_BE_PUBLISHED : NOT_PUBLISHED}>
          {account ? (
            <PrimaryButton
              disabled={!hasDraft}
              onPress={() => askOnce(createCoachingAction())}
              size="large"
              text="Publish"
            />
          ) : (
            <PrimaryButton onPress={() => navigate('AddPayout')} size="large" text="Add payout method" />
          )}
          <OutlineButton onPress={onManage} size="large" text="Manage listings" />
        </ResultPage>
      )}
    </Page>
  );
}
