import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { navigate } from '@/foundation/navigation/service';

/**
 * The dialog shown when a user without a payout method starts a new listing. "Add later" continues with the listing.
 */
export const askForPayout = (onAddLater: () => void) =>
  openGlobalConfirmModal({
    headerText: 'Set up a payout method',
    text: 'You need to set up a payout method to publish your listing. Please set up your payout method in advance.',
    buttonText: 'Add payout method',
    onPress: () => navigate('AddPayout'),
    cancel: true,
    cancelButtonText: 'Add later',
    onCancel: onAddLater,
  });
