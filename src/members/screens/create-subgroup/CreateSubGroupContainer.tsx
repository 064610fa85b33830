/*
 * Collects a name, a privacy setting and an age, and passes them to the action that creates a
 * subgroup in the acting member's club. The age is chosen on a separate screen, which writes into
 * this form through two setters. The header button is enabled only while the required values are
 * there, the acting member is known and the user is a club admin.
 */
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import type { EAgeGroup, EGroupPrivacy, EYouthGroup } from '@/foundation/enums';
import { useAsk } from '@/foundation/flows/ask';
import { required } from '@/foundation/http/required';
import { getAgeGroupHelper } from '@/foundation/labels/youth-years';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { useThisYear } from '@/foundation/time/use-now';
import { createSubgroupAction } from '@/groups/actions';
import { isClubAdmin } from '@/groups/selectors';
import { GroupPrivacyField } from '@/groups/shared/GroupPrivacyField';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { CustomPicker } from '@/ui/inputs/CustomPicker';
import { TextBody, TextCaption } from '@/ui/text/texts';
import { CountedInput } from '../../components/fields';
import { FormPage, FormSection } from '../../components/form-layout';
import { useActingMember } from '../../hooks/use-acting-member';

/**
 * All but the name stay undefined until they are chosen. youthGroup remains undefined for adults
 * too, so age is what tells "adults" from "not chosen yet".
 */
interface SubgroupDraft {
  name: string;
  age?: EAgeGroup;
  youthGroup?: EYouthGroup;
  groupPrivacy?: EGroupPrivacy;
}

const EMPTY: SubgroupDraft = { name: '' };

/** An admin adds a subgroup to the club. The flow that creates it then opens the screen for adding members. */
export default function CreateSubGroupContainer({ navigation }: ScreenProps<'CreateSubGroup'>) {
  const ask = useAsk();
  const acting = useActingMember();
  // Read from the store, so the button follows if the role changes while the page is open.
  const mayCreate = useAppSelector(isClubAdmin);
  const thisYear = useThisYear();
  const { values, text, field, set, reset, submit } = useForm<SubgroupDraft, void>({
    start: EMPTY,
    // The age itself isn't passed on. The action gets the youth group, and undefined stands for a
    // subgroup of adults.
    send: ({ name, youthGroup, groupPrivacy }) => {
      const { group, actorId } = required(acting);
      return ask(createSubgroupAction(actorId, group.club.id, name.trim(), youthGroup, groupPrivacy));
    },
    // Back leads here again, and must not offer to create the same subgroup once more.
    onSent: () => reset(),
  });
  const { name, age, youthGroup, groupPrivacy } = values;
  // A name of nothing but spaces doesn't count. The youth group is left out of the test, since
  // requiring it would keep adult subgroups from being created.
  const isFilled = Boolean(name.trim() && age && groupPrivacy);
  useHeaderButton(navigation, submit, { disabled: !isFilled || !acting || !mayCreate });

  // Hands over the current pair, so that the age screen can mark the entry chosen before.
  const chooseAge = () =>
    navigate('AgeSelect', {
      age,
      youthGroup,
      // Each setter writes one field, so the age screen has to call both to keep the pair
      // consistent. Going from a youth year to adults sets age to Adult and youthGroup to
      // undefined.
      setAgeGroup: (chosen) => set('age', chosen),
      setYouthGroup: (chosen) => set('youthGroup', chosen),
    });

  return (
    <FormPage>
      <FormSection>
        <ParentGroupNameWrapper name={acting?.group.club.name} />
        <CountedInput {...text('name')} maxLength={60} placeholder="Subgroup Name" />
        <GroupPrivacyField {...field('groupPrivacy')} />
        <CustomPicker
          iconType="right"
          onPress={chooseAge}
          title="Age*"
          type="static"
          value={age && getAgeGroupHelper(age, youthGroup ? [youthGroup] : [], thisYear)}
        />
      </FormSection>
    </FormPage>
  );
}

/**
 * Shows the club's name in a box that can't be edited. The name is undefined until the acting
 * member is known, and the minimum height keeps the box from collapsing meanwhile.
 */
const ParentGroupNameWrapper = ({ name }: { name?: string }) => (
  <View style={styles.parent}>
    <TextCaption size={1}>Parent Group Name</TextCaption>
    <View style={styles.box}>
      <TextBody color="gray4">{name}</TextBody>
    </View>
  </View>
);

const styles = StyleSheet.create({
  parent: { gap: 6, marginBottom: 8 },
  box: { minHeight: 42, paddingHorizontal: 12, paddingVertical: 10, borderRadius: 4, backgroundColor: ColorSet.gray8 },
});
