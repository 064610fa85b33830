import { type ReactNode, useEffect } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { useAsk } from '@/foundation/flows/ask';
import { NothingToTell } from '@/foundation/flows/outcome';
import { SectionMargin } from '@/foundation/grid';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { goBack, navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { sendEmailAction } from '@/groups/actions';
import type { GroupContactInfo } from '@/groups/records';
import { selectedMemberOf } from '@/groups/selectors';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { TextInput } from '@/ui/inputs/TextInput';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { Container } from '@/ui/layout/grid';
import { TextBody } from '@/ui/text/texts';
import { MessageField } from '../../components/MessageField';

/** An e-mail to members of the selected group. The flow that sends it shows the result, and closes the screen. */
export default function ComposeEmailContainer({ navigation }: ScreenProps<'ComposeEmail'>) {
  const ask = useAsk();
  const sender = useAppSelector(selectedMemberOf);
  const { values, set, isDirty, isSending, submit } = useForm({
    start: { recipients: [] as GroupContactInfo[], subject: '', body: '' },
    question: { title: 'Discard Changes?', text: 'Are you sure you want to discard your changes?' },
    send: async ({ recipients, subject, body }) => {
      // Not known: the group is being selected again.
      if (sender === undefined) throw new Error('No group is open.');
      if (!sender) throw new NothingToTell('The user is no member of the group.');
      const from = { memberId: sender.id, name: sender.fullName };
      return ask(
        sendEmailAction({ subject, body, from, to: recipients.map(({ memberId, name }) => ({ memberId, name })) }),
      );
    },
  });
  const { recipients, subject, body } = values;
  const filled = [recipients, subject, body].map(({ length }) => length > 0);

  useEffect(() => navigation.setParams({ onBPress: goBack }), [navigation]);
  // The screen accepts presses for a moment before "Success" shows; `isDirty` prevents a second send then.
  useHeaderButton(navigation, submit, { disabled: filled.includes(false) || isSending || !isDirty });

  const chooseRecipients = () =>
    navigate('SelectContactMembers', {
      selectedContacts: recipients,
      onSave: (chosen) => set('recipients', [...chosen]),
    });
  const count = `${recipients.length} recipients`;

  return (
    <StickyKeyboardView>
      <Container contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
        <LabeledInput label="To:">
          <Pressable aria-label={`To: ${count}`} onPress={chooseRecipients} role="button" style={styles.control}>
            {recipients.length > 0 ? (
              <View style={styles.chip}>
                <TextBody color="link" size={1}>
                  {count}
                </TextBody>
              </View>
            ) : null}
          </Pressable>
        </LabeledInput>
        <LabeledInput label="Subject:">
          <TextInput
            aria-label="Subject"
            onChangeText={(typed) => set('subject', typed)}
            style={[styles.control, styles.subject]}
            value={subject}
          />
        </LabeledInput>
        <MessageField onChangeText={(typed) => set('body', typed)} placeholder="Message" value={body} />
      </Container>
    </StickyKeyboardView>
  );
}

const LabeledInput = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.row}>
    <TextBody color="gray4">{label}</TextBody>
    {children}
  </View>
);

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 48,
    marginHorizontal: SectionMargin,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray8,
  },
  control: { flex: 1, justifyContent: 'center', alignSelf: 'stretch', minWidth: 0 },
  chip: {
    alignSelf: 'flex-start',
    paddingVertical: 2,
    paddingHorizontal: 8,
    borderRadius: 4,
    backgroundColor: ColorSet.gray8,
  },
  subject: { padding: 0, fontSize: 16, color: ColorSet.gray2 },
});
