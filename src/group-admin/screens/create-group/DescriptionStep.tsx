/*
 * Takes the group's description and sends the complete group for creation. The route brings
 * groupData with everything the earlier steps gathered, and this step adds the last field. The
 * text is kept in the form, which renders it, and in the wizard's draft, which outlives this
 * screen.
 */
import { useAsk } from '@/foundation/flows/ask';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { dispatchCreateGroup } from '@/groups/actions';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { Container } from '@/ui/layout/grid';
import { PageSection } from '@/ui/layout/PageSection';

/** The last step. The flow that creates the group refuses too short a description, and closes the wizard. */
export default function DescriptionStep({ navigation, route }: ScreenProps<'CreateGroupStep5'>) {
  const { groupData, draft } = route.params;
  const ask = useAsk();
  const { values, set, isSending, submit } = useForm({
    start: { description: draft?.description ?? '' },
    wizard: draft?.firstStep,
    send: ({ description }) => {
      // The wizard carries the sports as objects because the name step needs their names, but the
      // request takes ids: a sport with id 3 and the name "Soccer" is sent as 3.
      const filters = { ...groupData.filters, sports: groupData.filters.sports.map(({ id }) => id) };
      return ask(dispatchCreateGroup({ ...groupData, filters, description }));
    },
  });
  // Only an empty text or a running send disables the button; the minimum of 20 characters is not
  // part of this condition.
  useHeaderButton(navigation, submit, { disabled: !values.description || isSending });

  const describe = (text: string) => {
    // Writing to the draft does not render anything, so the form's set must follow. Without this
    // write the text would be gone when the user goes back and reopens the step.
    if (draft) draft.description = text;
    set('description', text);
  };

  return (
    <StickyKeyboardView>
      <Container keyboardShouldPersistTaps="handled">
        <PageSection
          caption="You are almost done. Your group description inspire others to join and understand your community. Please be specific on what your group will do and people can experience!"
          heading="Describe your group"
        >
          <CustomInput
            autoFocus
            dynamicHeader
            maxLength={2000}
            minLength={20}
            multiline
            onChangeText={describe}
            placeholder="Description*"
            showMinimum
            value={values.description}
          />
        </PageSection>
      </Container>
    </StickyKeyboardView>
  );
}
