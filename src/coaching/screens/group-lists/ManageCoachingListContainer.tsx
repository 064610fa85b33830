import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { useAsk } from '@/foundation/flows/ask';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { selectedGroupOf } from '@/groups/selectors';
import { useWantedGroup } from '@/groups/shared/use-wanted-group';
import { ListTopButton } from '@/ui/buttons/ListTopButton';
import { Container } from '@/ui/layout/grid';
import { PageLoader } from '@/ui/loading/PageLoader';
import { FailedNotice } from '@/ui/page/Notice';
import { useRefreshTriggers } from '@/ui/page/use-refresh-triggers';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { RefreshControl } from '@/ui/scroll/RefreshControl';
import * as does from '../../actions';
import { useConfirmRefunds } from '../../components/use-confirm-refunds';
import { REMOVE_COACH } from '../../components/use-remove-listing';
import { coachesOfSelectedGroup, coachingOf, coachListPhaseOf } from '../../selectors';
import { CoachingListItem } from '../../shared/CoachingListItem';
import { listingCardOf } from '../../shared/listing-card';
import { NoCoach } from '../../shared/NoCoach';
import { useDiscardListing, useNewListing } from '../../shared/use-new-listing';
import { InProgressItem } from './InProgressItem';

/** All listings of the selected group and its unfinished one, for the group's admins. */
export default function ManageCoachingListContainer({ route }: ScreenProps<'ManageCoachingList'>) {
  const dispatch = useAppDispatch();
  const ask = useAsk();
  const confirm = useConfirmRefunds();
  const listings = useAppSelector(coachesOfSelectedGroup);
  const phase = useAppSelector(coachListPhaseOf);
  // To go on with a draft of another group, the app selects that group.
  const selectedId = useAppSelector(selectedGroupOf)?.id;
  const [ownGroupId] = useState(selectedId);
  const [isLeaving, setLeaving] = useState(false);
  const wantedId = route.params?.groupId ?? ownGroupId;
  const { groupId, hasFailed, retry } = useWantedGroup(isLeaving ? undefined : wantedId);
  const draft = useAppSelector((state) => coachingOf(state).coachInProgress);
  const ownDraft = draft?.groupId === groupId ? draft : null;
  const isEmpty = listings.length === 0 && !ownDraft;

  useFocusEffect(
    useCallback(() => {
      setLeaving(false);
      dispatch(does.clearCurrentCoach());
      dispatch(does.checkCoachInProgess());
      dispatch(does.getGroupCoaches());
    }, [dispatch]),
  );

  const reload = () => dispatch(does.getGroupCoaches());
  useRefreshTriggers(['network'], reload);
  const resume = () => dispatch(does.continueCreateCoach());
  const create = useNewListing({
    begin: () => navigate('CreateTrainingStep1'),
    needsPayout: true,
    beforeGroupChange: () => setLeaving(true),
  });
  const discard = useDiscardListing();

  const failure =
    listings.length > 0 ? (
      <FailedNotice isRow retry={reload} text="The list could not be refreshed." />
    ) : (
      <FailedNotice retry={reload} />
    );

  if (wantedId && !groupId) return hasFailed ? <FailedNotice retry={retry} /> : <PageLoader />;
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
            onSecondaryPress={() =>
              confirm(
                { coachId: listing.id },
                { ...REMOVE_COACH, act: () => ask(does.removeCoachAction(listing.id, listing.group.id)) },
              )
            }
          />
        ))}
        {ownDraft ? (
          <InProgressItem onDeletePress={() => discard()} onPress={resume} title={ownDraft.data.title} />
        ) : null}
        {isEmpty && phase === 'loading' ? <PageLoader /> : null}
        {isEmpty && phase === 'ready' ? <NoCoach /> : null}
      </Container>
    </>
  );
}
