import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ResultPage } from '../../components/ResultPage';

const NOT_PUBLISHED =
  "Your listing was not able to be published because you haven't set up a payment method. Please add a payout method to publish your listing.";

/**
 * The result of publishing. It counts as published only with a slug: adding a payout method afterwards does not publish
 * the listing.
 */
export default function CoachCreatedContainer({ navigation, route }: ScreenProps<'CoachCreated'>) {
  const published = route.params;
  const manage = () => navigate('ManageCoachingList');

  if (!published?.coachSlug) {
    return (
      <ResultPage heading="In progress" icon="failed" text={NOT_PUBLISHED}>
        <PrimaryButton onPress={() => navigate('AddPayout')} size="large" text="Add payout method" />
        <OutlineButton onPress={manage} size="large" text="Manage listings" />
      </ResultPage>
    );
  }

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
