import { type ModalStatus, openGlobalConfirmModal } from '@/foundation/common/actions';
import { navigate } from '@/foundation/navigation/service';

const ADD_PAYOUT: ModalStatus = {
  headerText: 'Set up a payout method',
  buttonText: 'Add payout method',
  onPress: () => navigate('AddPayout'),
  cancel: true,
};

/**
 * The dialog shown when a user without a payout method starts a new listing. "Add later" continues with the listing.
 */
export const askForPayout = (onAddLater: () => void) =>
  openGlobalConfirmModal({
    ...ADD_PAYOUT,
    text: 'You need to set up a payout method to publish your listing. Please set up your payout method in advance.',
    cancelButtonText: 'Add later',
    onCancel: onAddLater,
  });

/**
 * The same for a listing that cannot be switched on. The user may manage it without being the one who sells it, so only a user
 * without a payout method is offered to add one.
 */
export const askSellerForPayout = (lacksPayout: boolean) =>
  openGlobalConfirmModal({
    ...(lacksPayout && ADD_PAYOUT),
    text: 'The person who is paid for this training needs a payout method before it can be active.',
  });
