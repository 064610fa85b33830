/*
 * Lets the user change two permissions of the selected group and saves them together.
 * SelectedGroup supplies the group, whose present values start the form; each choice reads and
 * changes its own field of it. The header button submits the form through useSaveGroup, and a
 * successful save leads back to the screen before.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { EBoardPrivacy } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import { doubtAbout } from '@/foundation/http/failure';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { goBack } from '@/foundation/navigation/service';
import { handleAlert } from '@/foundation/reporting/alert';
import { GROUP_PRIVACY_OPTIONS } from '@/groups/privacy-options';
import type { GroupInfo } from '@/groups/records';
import { SelectedGroup } from '@/groups/shared/SelectedGroup';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { Container } from '@/ui/layout/grid';
import { RadioButton } from '@/ui/marks/RadioButton';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { TextBody, TextHead } from '@/ui/text/texts';
import { useSaveGroup } from './use-save-group';

type Props = ScreenProps<'GroupPrivacy'>;

interface Option<Value> {
  label: string;
  value: Value;
  caption: string;
}

const BOARD_PRIVACY_OPTIONS: Option<EBoardPrivacy>[] = [
  { label: 'Public', value: EBoardPrivacy.Public, caption: 'Any group member can write a discussion.' },
  { label: 'Private', value: EBoardPrivacy.Private, caption: 'Only admins can write a discussion.' },
];

/** Who can find and join the selected group, and who can write on its board. */
export default function GroupPrivacyScreen({ navigation }: Props) {
  // The key ties the form to one group: if another is selected, the form is built anew, and no
  // choice made for the first can be saved to the second.
  return (
    <SelectedGroup>{(group) => <Permissions group={group} key={group.id} navigation={navigation} />}</SelectedGroup>
  );
}

function Permissions({ group, navigation }: { group: GroupInfo } & Pick<Props, 'navigation'>) {
  // Just these two fields make up the form, so a save hands over nothing else of the group, such
  // as its name.
  const { field, isTouched, isSending, submit } = useForm({
    start: { groupPrivacy: group.groupPrivacy, boardPrivacy: group.boardPrivacy },
    withSpinner: true,
    send: useSaveGroup(group.id),
    onSent: goBack,
    // If doubtAbout has a text for the error, that one is shown; otherwise the plain message is.
    // The screen stays open in both cases, as going back is left to onSent.
    onFailure: (error) => handleAlert(doubtAbout(error) ?? 'Error in updating groups privacy. Please try again later.'),
  });
  // Disabled until something is changed, and again while a save is under way, so that a second
  // press can't send it twice.
  useHeaderButton(navigation, submit, { disabled: !isTouched || isSending });

  return (
    <Container>
      <Choice {...field('groupPrivacy')} heading="Privacy" options={GROUP_PRIVACY_OPTIONS} />
      <SettingsSeperator />
      <Choice {...field('boardPrivacy')} heading="Discussion" options={BOARD_PRIVACY_OPTIONS} />
    </Container>
  );
}

/**
 * The value and its change handler come from the form's field, while heading and options are fixed
 * by the screen.
 */
interface ChoiceProps<Value> {
  heading: string;
  options: Option<Value>[];
  value: Value;
  onChange: (value: Value) => void;
}

/**
 * One group of radio buttons for any type of value. The chosen option is found by strict equality,
 * so the values should be primitives such as enum members. The whole row can be pressed, including
 * its caption, and labels must be unique because they are the keys.
 */
function Choice<Value>({ heading, options, value: chosen, onChange }: ChoiceProps<Value>) {
  return (
    <View aria-label={heading} role="radiogroup" style={styles.section}>
      <TextHead accessibilityRole="header" size={3}>
        {heading}
      </TextHead>
      {options.map(({ label, value, caption }) => (
        <Pressable aria-checked={value === chosen} key={label} onPress={() => onChange(value)} role="radio">
          <View style={styles.line}>
            <TextBody>{label}</TextBody>
            <RadioButton checked={value === chosen} />
          </View>
          <TextBody color="gray4" size={1} style={styles.caption}>
            {caption}
          </TextBody>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 16, padding: SectionMargin },
  line: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  caption: { marginTop: 4, marginRight: 36 },
});
