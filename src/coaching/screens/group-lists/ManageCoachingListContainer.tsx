import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { useAsk } from '@/foundation/flows/ask';
import { navigate } from '@/foundation/navigation/service';
import { clearCoachData } from '@/foundation/storage/coach-draft';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { selectedGroupOf } from '@/groups/selectors';
import { payoutAccountOf } from '@/payments/selectors';
import { ListTopButton } from '@/ui/buttons/ListTopButton';
import { useAct } from '@/ui/form/use-act';
import { useConfirm } from '@/ui/form/use-confirm';
import { Container } from '@/ui/layout/grid';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { RefreshControl } from '@/ui/scroll/RefreshControl';
import * as does from '../../actions';
import { REMOVE_COACH } from '../../components/use-remove-listing';
import { coachesOfSelectedGroup, coachingOf } from '../../selectors';
import { CoachingListItem } from '../../shared/CoachingListItem';
import { listingCardOf } from '../../shared/listing-card';
import { NoCoach } from '../../shared/NoCoach';
import { InProgressItem } from './InProgressItem';

const NO_PAYOUT = {
  headerText: 'Set up a payout method',
  text: 'You need to set up a payout method to publish your listing. Please set up your payout method in advance.',
  buttonText: 'Add payout method',
  cancel: true,
  cancelButtonText: 'Add later',
};

const IN_PROGRESS = {
  headerText: 'In progress',
  text: 'You already have a coach/training creation in progress, do you want to continue?',
  buttonText: 'Continue',
  cancel: true,
  cancelButtonText: 'Discard',
};

const DELETE_DRAFT = {
  headerText: 'Delete?',
  text: 'Are you sure you want to delete your progress?',
  buttonText: 'Delete',
};

/** All listings of the selected group and its unfinished one, for the group's admins. */
export default function ManageCoachingListContainer() {
  const dispatch = useAppDispatch();
  const ask = useAsk();
  const act = useAct();
  const confirm = useConfirm();
  const listings = useAppSelector(coachesOfSelectedGroup);
  const groupId = useAppSelector(selectedGroupOf)?.id;
  const account = useAppSelector(payoutAccountOf);
  const draft = useAppSelector((state) => coachingOf(state).coachInProgress);
  const ownDraft = draft?.groupId === groupId ? draft : null;

  useFocusEffect(
    useCallback(() => {
      dispatch(does.clearCurrentCoach());
      dispatch(does.checkCoachInProgess());
    }, [dispatch]),
  );

  const begin = () => navigate('CreateTrainingStep1');
  const resume = () => dispatch(does.continueCreateCoach());
  const discard = async () => {
    await clearCoachData();
    dispatch(does.removeCoachInProgress());
  };
  const create = () => {
    if (!account)
      dispatch(openGlobalConfirmModal({ ...NO_PAYOUT, onPress: () => navigate('AddPayout'), onCancel: begin }));
    else if (draft)
      dispatch(openGlobalConfirmModal({ ...IN_PROGRESS, onPress: resume, onCancel: () => void act(discard) }));
    else begin();
  };

  return (
    <>
      <ListTopButton icon onPress={create} padding text="Create new Coach/Training" />
      <SettingsSeperator />
      <Container
        refreshControl={<RefreshControl onRefresh={() => dispatch(does.getGroupCoaches())} refreshing={false} />}
      >
        {listings.map((listing) => (
          <CoachingListItem
            {...listingCardOf(listing)}
            edit
            isActive={Boolean(listing.isActive)}
            key={listing.id}
            onPrimaryPress={() => navigate('ManageCoaching', { coachId: listing.id, groupId })}
            onSecondaryPress={() => confirm({ ...REMOVE_COACH, act: () => ask(does.removeCoachAction(listing.id)) })}
          />
        ))}
        {ownDraft ? (
          <InProgressItem
            onDeletePress={() => confirm({ ...DELETE_DRAFT, act: discard })}
            onPress={resume}
            title={ownDraft.data.title}
          />
        ) : null}
        {listings.length === 0 && !ownDraft ? <NoCoach /> : null}
      </Container>
    </>
  );
}
