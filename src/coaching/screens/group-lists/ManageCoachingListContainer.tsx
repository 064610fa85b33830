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
import { PageLoader } from '@/ui/loading/PageLoader';
import { FailedNotice } from '@/ui/page/Notice';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { RefreshControl } from '@/ui/scroll/RefreshControl';
import * as does from '../../actions';
import { REMOVE_COACH } from '../../components/use-remove-listing';
import { coachesOfSelectedGroup, coachingOf, coachListPhaseOf } from '../../selectors';
import { askForPayout } from '../../shared/ask-for-payout';
import { CoachingListItem } from '../../shared/CoachingListItem';
import { listingCardOf } from '../../shared/listing-card';
import { NoCoach } from '../../shared/NoCoach';
import { InProgressItem } from './InProgressItem';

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
  const phase = useAppSelector(coachListPhaseOf);
  const groupId = useAppSelector(selectedGroupOf)?.id;
  const account = useAppSelector(payoutAccountOf);
  const draft = useAppSelector((state) => coachingOf(state).coachInProgress);
  const ownDraft = draft?.groupId === groupId ? draft : null;
  const isEmpty = listings.length === 0 && !ownDraft;

  useFocusEffect(
    useCallback(() => {
      dispatch(does.clearCurrentCoach());
      dispatch(does.checkCoachInProgess());
    }, [dispatch]),
  );

  const reload = () => dispatch(does.getGroupCoaches());
  const begin = () => navigate('CreateTrainingStep1');
  const resume = () => dispatch(does.continueCreateCoach());
  const discard = async () => {
    await clearCoachData();
    dispatch(does.removeCoachInProgress());
  };
  const create = () => {
    if (!account) dispatch(askForPayout(begin));
    else if (draft)
      dispatch(openGlobalConfirmModal({ ...IN_PROGRESS, onPress: resume, onCancel: () => void act(discard) }));
    else begin();
  };

  const failure =
    listings.length > 0 ? (
      <FailedNotice isRow retry={reload} text="The list could not be refreshed." />
    ) : (
      <FailedNotice retry={reload} />
    );

  return (
    <>
      <ListTopButton icon onPress={create} padding text="Create new Coach/Training" />
      <SettingsSeperator />
      <Container refreshControl={<RefreshControl onRefresh={reload} refreshing={false} />}>
        {phase === 'failed' ? failure : null}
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
        {isEmpty && phase === 'loading' ? <PageLoader /> : null}
        {isEmpty && phase === 'ready' ? <NoCoach /> : null}
      </Container>
    </>
  );
}
