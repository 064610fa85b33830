/*
 * Shows a growing list of rows for names and email addresses, and adds the people in them with one
 * call. All rows are a single value of the form: an edit in any row builds a new list through
 * withChange, which may also append an empty row. The header button submits the form and scrolls
 * to the first row with an error. For that, the page and the top of each row are kept in refs.
 */
import { useRef } from 'react';
import { type ScrollView as ScrollHandle, StyleSheet, View, type ViewProps } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { required } from '@/foundation/http/required';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { goBack } from '@/foundation/navigation/service';
import type { MemberRowInfo } from '@/groups/records';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { TextBody } from '@/ui/text/texts';
import { FormPage } from '../../components/form-layout';
import { useActingMember } from '../../hooks/use-acting-member';
import { addMembers } from '../../member-writes';
import { trimmed } from '../../trimmed';
import { errorsOf, FIRST_ROWS, hasErrors, hasNames, withChange } from './member-rows';

/** An admin adds several people to the selected group at once. */
export default function AddMultipleMembersContainer({ navigation, route }: ScreenProps<'AddMultipleMembers'>) {
  const acting = useActingMember();
  const { values, set, errors, submit } = useForm({
    start: { rows: FIRST_ROWS },
    // The rows are one value of the form, so a change in any of them clears the errors of all.
    check: ({ rows }) => ({ rows: rows.some(hasErrors) ? 'Not all rows are right.' : undefined }),
    // Once the check has passed, a row without names can only be an empty one, so the filter drops
    // just those. Five rows with two filled in send two people.
    send: async ({ rows }) => {
      const { group, actorId } = required(acting);
      await addMembers(group.id, actorId, rows.map(trimmed).filter(hasNames));
    },
    withSpinner: true,
    // Leaves the screen first and then tells whoever opened it. Both the params and onSave may be
    // absent.
    onSent: () => {
      goBack();
      route.params?.onSave?.();
    },
  });
  const { rows } = values;
  const page = useRef<ScrollHandle>(null);
  // The y position of each row, by the row's index. A ref is enough, since a new position changes
  // nothing on the screen.
  const tops = useRef<number[]>([]);
  const add = () => {
    // Not awaited, because the scroll below depends on the typed rows alone and not on the outcome
    // of the sending.
    void submit();
    // The messages of an upper row may be out of sight.
    const wrong = rows.findIndex(hasErrors);
    // findIndex gives -1 when no row is wrong, and then the page stays where it is.
    if (wrong >= 0) page.current?.scrollTo({ y: tops.current[wrong] });
  };
  // The first row alone decides, and only its names count. A missing email address leaves the
  // button enabled and shows up as an error after the press.
  useHeaderButton(navigation, add, { disabled: !rows[0] || !hasNames(trimmed(rows[0])) });

  return (
    <FormPage scrollRef={page}>
      {rows.map((row, index) => (
        <AddMemberRow
          errors={errors.rows ? errorsOf(row) : {}}
          // biome-ignore lint/suspicious/noArrayIndexKey: rows are only ever added at the end
          key={index}
          onChangeProp={(change) => set('rows', withChange(rows, index, change))}
          onLayout={({ nativeEvent }) => {
            // Layout positions are relative to the row's parent. Wrapping the rows in another view
            // would shift them against the scrolled content.
            tops.current[index] = nativeEvent.layout.y;
          }}
          row={row}
          title={`Member ${index + 1}`}
        />
      ))}
    </FormPage>
  );
}

/**
 * errors has the keys of a row, but holds messages instead of typed values. A key that is absent
 * or undefined means that the field has no message.
 */
interface AddMemberRowProps extends Pick<ViewProps, 'onLayout'> {
  title: string;
  row: MemberRowInfo;
  errors: Partial<MemberRowInfo>;
  onChangeProp: (change: Partial<MemberRowInfo>) => void;
}

function AddMemberRow({ title, row, errors, onChangeProp, onLayout }: AddMemberRowProps) {
  // Ties one input to one field of the row. A change carries that field alone, such as { email:
  // 'a' }, and the parent merges it into the row, so the other fields keep their values.
  const text = (name: keyof MemberRowInfo) => ({
    value: row[name],
    onChangeText: (typed: string) => onChangeProp({ [name]: typed }),
    errorMessage: errors[name],
  });
  return (
    <View aria-label={title} onLayout={onLayout} role="group">
      <TextBody role="heading" size={1} style={styles.strip}>
        {title}
      </TextBody>
      <View style={styles.fields}>
        <View style={styles.names}>
          <CustomInput {...text('firstName')} containerStyle={styles.name} placeholder="First Name*" />
          <CustomInput {...text('lastName')} containerStyle={styles.name} placeholder="Last Name*" />
        </View>
        <CustomInput {...text('email')} placeholder="Email Address" type="email" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { paddingHorizontal: SectionMargin, paddingVertical: 6, backgroundColor: ColorSet.gray8 },
  fields: { paddingHorizontal: SectionMargin, paddingBottom: 8 },
  names: { flexDirection: 'row', justifyContent: 'space-between' },
  name: { width: '48%' },
});
