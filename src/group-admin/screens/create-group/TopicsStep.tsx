/*
 * Lets the user choose between 3 and 15 topics, either as a wizard step or for a group that
 * exists. The two uses share the list and the limits but differ in where the choice goes: the
 * wizard keeps it in the draft and carries the ids on to the name step, while the editor keeps it
 * in local state and awaits the route's onSave.
 */
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { doubtAbout } from '@/foundation/http/failure';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { goBack, navigate } from '@/foundation/navigation/service';
import { handleAlert } from '@/foundation/reporting/alert';
import { useAppDispatch } from '@/foundation/store/hooks';
import { useAct } from '@/ui/form/use-act';
import { useDraft } from '@/ui/form/use-draft';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { Seperator } from '@/ui/layout/grid';
import { PageSection } from '@/ui/layout/PageSection';
import { Page } from '@/ui/page/Page';
import { usePageData } from '@/ui/page/use-page-data';
import type { TopicInfo } from '@/user/records';
import { TopicService } from '@/user/service';
import { afterPress, choiceOf } from '@/user/shared/topic-choice';
import { UserTopics } from '@/user/shared/UserTopics';
import { useDraftField } from './wizard-draft';

/**
 * Checked when the header button is pressed, whereas the maximum is checked at each press on a
 * topic.
 */
const MIN_TOPICS = 3;
const MAX_TOPICS = 15;

/** Also the editor of an existing group's topics. */
export default function TopicsStep({ navigation, route: { params } }: ScreenProps<'CreateGroupStep3'>) {
  const dispatch = useAppDispatch();
  const topics = usePageData('all', async () => (await TopicService.getTopics()) || [], { reloadIf: () => false });
  const all = topics.value ?? [];
  // Until the first press nothing is stored, so the choice is derived again on each render and
  // picks up the initial topics once the list has loaded. After a press the stored choice is used.
  // The editor passes no draft, so its choice ends with the screen.
  const [choice = choiceOf(all, params.initialTopics ?? []), choose] = useDraftField(
    params.isEdit ? undefined : params.draft,
    'topics',
  );
  const { selection } = choice;
  const act = useAct();

  const { isEdit, initialTopics = [] } = params;
  // Compares the two as sets: with equal lengths, it is enough that each initial id is still
  // selected. Initial topics 1 and 2 against a selection of 2 and 1 is no change; against 1 and 3
  // it is.
  const isChanged =
    selection.length !== initialTopics.length || initialTopics.some(({ id }) => !selection.includes(id));
  // Before the topics have loaded, the choice is derived from an empty list and could look like a
  // change. In the wizard the first step does this check for the whole draft.
  useDraft(() => isEdit === true && topics.value !== undefined && isChanged);

  const toggle = (topic: TopicInfo) => {
    // A topic that is already selected gets past the limit, or a user with 15 topics could not
    // take one off. Pressing a sixteenth opens the message instead.
    if (selection.includes(topic.id) || selection.length < MAX_TOPICS) choose(afterPress(all, choice, topic));
    else dispatch(openGlobalConfirmModal({ text: `You can select up to ${MAX_TOPICS} topics.`, buttonText: 'Ok' }));
  };

  useHeaderButton(navigation, () => {
    if (selection.length < MIN_TOPICS) {
      handleAlert(`Choose at least ${MIN_TOPICS} topics`);
    } else if (params.isEdit) {
      const save = async () => {
        await params.onSave(selection);
        // The user may have left while the save was running, and going back then would close a
        // different screen. If onSave fails, this line is not reached and the editor stays open.
        if (navigation.isFocused()) goBack();
      };
      void act(save, {
        onFailure: (error) => handleAlert(doubtAbout(error) ?? 'Error in updating topics. Please try again later.'),
      });
    } else {
      const { groupData, draft } = params;
      const filters = { ...groupData.filters, topics: selection };
      navigate('CreateGroupStep4', { groupData: { ...groupData, filters }, draft });
    }
  });

  return (
    <>
      <PageSection caption={`Select up to ${MAX_TOPICS} topics that relate to your group type or activity.`} />
      <Seperator />
      <Page data={topics}>{() => <UserTopics {...choice} onPress={toggle} />}</Page>
    </>
  );
}
