/*
 * Lets the user choose topics and stores the choice. It needs two reads, the user's stored topics
 * and the list of all topics, and derives the first selection from both; unsaved presses are laid
 * over that. Saving merges the choice with what the server holds now, updates the store and, in a
 * sign-up, the stage. Where the user goes next depends on the flags in the route.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { goBack, navigate } from '@/foundation/navigation/service';
import { getCurrentSignupStage, SignupStage, setCurrentSignupStage } from '@/foundation/storage/signup-stage';
import { action } from '@/foundation/store/actions';
import { useAppDispatch } from '@/foundation/store/hooks';
import { Notice } from '@/ui/page/Notice';
import { Page } from '@/ui/page/Page';
import { usePageData } from '@/ui/page/use-page-data';
import { useStoredData } from '@/ui/page/use-stored-data';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { TextBody } from '@/ui/text/texts';
import { GET_USER_TOPICS_SUCCESS, putUserTopicsAction } from '../../actions';
import { mergeChoice } from '../../components/merge-choice';
import { storedTopics } from '../../components/stored-choices';
import { useSaveChoice } from '../../components/use-save-choice';
import { useUnsavedChoice } from '../../components/use-unsaved-choice';
import { TopicService, UserService } from '../../service';
import { afterPress, firstChoice, type TopicChoice } from '../../shared/topic-choice';
import { UserTopics } from '../../shared/UserTopics';

export default function UserTopicsScreen({ navigation, route }: ScreenProps<'UserTopics' | 'ExpandingTopics'>) {
  const { fromSignup = false, fromModal = false } = route.params ?? {};
  const dispatch = useAppDispatch();
  const stored = useStoredData(storedTopics);

  // An answer without a body counts as an empty list, and an empty list is worth reading again.
  const topics = usePageData('all', async () => (await TopicService.getTopics()) || [], {
    reloadIf: (all) => all.length === 0,
  });
  const all = topics.value ?? [];
  // The user's topics have loaded, so the back end is reachable again: retry the full list if it failed.
  const retry = useEffectEvent(() => {
    // Only a failed list is read again; one that is loading or already there is left alone.
    if (topics.phase === 'failed') void topics.reload();
  });
  // Runs when the stored topics change, not when the list does. Otherwise a list that keeps
  // failing could set off its own retry again and again.
  useEffect(() => {
    if (stored.value) retry();
  }, [stored.value]);

  const [draft, choose] = useUnsavedChoice<TopicChoice>(stored.value);
  const first = firstChoice(all, stored.value ?? []);
  const choice = draft ?? first;

  // Both reads must have succeeded. Without the full list the selected ids could not be turned
  // into topics, and the save would drop them.
  useSaveChoice(navigation, {
    ids: choice.selection,
    firstIds: first.selection,
    isReady: stored.value !== undefined && all.length > 0,
    emptyMessage: 'Please select 1 or more topics and interests',
    save: async (userId) => {
      // Ids that are not in the full list are left out: with ids 3 and 9 selected and only 3 in
      // the list, just topic 3 goes into the merge.
      const chosen = choice.selection.flatMap((id) => all.find((topic) => topic.id === id) ?? []);
      const merged = await mergeChoice(UserService.getUserTopics(userId), stored.value, chosen);
      const ids = merged.map(({ id }) => id);
      await UserService.updateUserTopics(userId, ids);
      // Known at once, as the next read may fail.
      dispatch(action(GET_USER_TOPICS_SUCCESS, { topics: merged }));
      // Its flow saves once more, and then reads them again.
      dispatch(putUserTopicsAction(ids));
      // A stored stage means that a sign-up is under way. For other users none is stored, and none
      // must be created.
      if (await getCurrentSignupStage()) void setCurrentSignupStage(SignupStage.Sports);
    },
    // After the announcement this screen is closed before the sports open, while in a sign-up it
    // stays beneath them, so that "Back" returns to the topics.
    onSaved: () => {
      if (fromModal) {
        goBack();
        navigate('UserSports', { fromModal });
      } else if (fromSignup) navigate('UserSports', { fromSignup });
      else goBack();
    },
  });

  // The page follows the stored topics until they are there and the full list from then on, so a
  // loading or failed state belongs to the read that is holding things up.
  return (
    <>
      {fromSignup ? (
        <>
          <TextBody color="gray4" style={styles.hint} textAlign="center">
            Select at least 1 topic to get started
          </TextBody>
          <SettingsSeperator />
        </>
      ) : null}
      <Page<unknown> data={stored.value ? topics : stored}>
        {() =>
          choice.shown.length === 0 ? (
            <Notice text="No result found" />
          ) : (
            <UserTopics {...choice} onPress={(topic) => choose(afterPress(all, choice, topic))} />
          )
        }
      </Page>
    </>
  );
}

const styles = StyleSheet.create({ hint: { paddingHorizontal: SectionMargin, paddingVertical: 16 } });
