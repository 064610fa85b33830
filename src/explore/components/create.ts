import { navigate } from '@/foundation/navigation/service';

// Events and trainings belong to a group, so creating one begins with the choice of the group.

export const createEvent = () =>
  navigate('ChooseGroup', {
    navigateTo: 'ChooseEventType',
    navigateParams: { isPrivate: false, enableTypes: ['event', 'pickup'] },
  });

export const createTraining = () => navigate('ChooseGroup', { navigateTo: 'CreateTrainingStep1', navigateParams: {} });
