/*
 * Collects who trains, how to reach them and when they would like to come, and hands it all to the
 * confirmation screen; nothing is booked or charged here. A single form holds the values, and the
 * header's button submits them once they are complete. The rows of names keep no state of their
 * own: they get the players and give back a changed list, which the form stores. The ids of
 * earlier payments are read alongside and travel on with the payload, so that the confirmation can
 * tell a newer payment from an old one.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { preferredDays, preferredTimes } from '@/foundation/options/training-times';
import { useAppSelector } from '@/foundation/store/hooks';
import { ListTopButton } from '@/ui/buttons/ListTopButton';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { Icon } from '@/ui/icons/Icon';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { StickyKeyboardScrollView } from '@/ui/keyboard/StickyKeyboardScrollView';
import { PageSection } from '@/ui/layout/PageSection';
import { usePageData } from '@/ui/page/use-page-data';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { profileOf } from '@/user/selectors';
import { OptionList } from '../../components/ExpandableList';
import { toggled } from '../../components/toggled';
import { type CheckoutPayload, isCheckoutComplete, paymentIdsOf, playersOf } from './booking';

type Player = CheckoutPayload['trainees'][number];

/**
 * The first row and those added later share this one object. That works because an edit copies the
 * row it changes; writing into it in place would fill in the other blank rows as well.
 */
const NO_NAME: Player = { firstName: '', lastName: '' };

/** Who trains, how to reach them, and when they would like to. */
export default function CheckoutContainer({ navigation, route }: ScreenProps<'CoachCheckout'>) {
  const { selectedPackage, coach } = route.params;
  const profile = useAppSelector(profileOf);
  // Read only once: a payment that comes later may be for the same training, from another device.
  const earlierPayments = usePageData(profile?.id, paymentIdsOf, { reloadIf: () => false }).value;
  const { values, set, text, submit } = useForm<CheckoutPayload, void>({
    start: {
      email: profile?.email ?? '',
      phone: '',
      preferredDays: [],
      preferredTimes: [],
      specialRequest: '',
      trainees: [NO_NAME],
    },
    send: async (entered) => {
      // The trainees must come after the spread, so that the list from playersOf replaces the rows
      // as they were typed.
      const checkoutPayload = { ...entered, trainees: playersOf(entered) };
      navigate('ConfirmCoachCheckout', { checkoutPayload, selectedPackage, coach, earlierPayments });
    },
    isStep: true,
  });
  // Follows the values at each render. Names may stay blank, but a preferred day without a
  // preferred time is not enough.
  useHeaderButton(navigation, submit, { disabled: !isCheckoutComplete(values) });

  // With "handled", a tap on a button or an option works while the keyboard is open, instead of
  // merely closing it.
  return (
    <StickyKeyboardScrollView keyboardShouldPersistTaps="handled">
      <PageSection heading="Player Info">
        <Players onChange={(players) => set('trainees', players)} players={values.trainees} />
        <CustomInput
          {...text('specialRequest')}
          dynamicHeader
          multiline
          placeholder="Special Request / Additional Info*"
        />
      </PageSection>
      <SettingsSeperator />
      <PageSection heading="Player Info">
        <View>
          <CustomInput {...text('phone')} dynamicHeader keyboardType="numeric" placeholder="Phone number*" />
          <CustomInput {...text('email')} dynamicHeader placeholder="Email*" returnKeyType="done" type="email" />
        </View>
      </PageSection>
      <SettingsSeperator />
      <PageSection heading="Preferred Date & Time">
        <OptionList
          chosen={values.preferredDays}
          initOpen
          onPress={(day) => set('preferredDays', toggled(values.preferredDays, day))}
          options={preferredDays}
          text="Preferred Days"
        />
        <OptionList
          chosen={values.preferredTimes}
          initOpen
          onPress={(time) => set('preferredTimes', toggled(values.preferredTimes, time))}
          options={preferredTimes}
          text="Preferred Times"
        />
      </PageSection>
    </StickyKeyboardScrollView>
  );
}

function Players({ players, onChange }: { players: Player[]; onChange: (players: Player[]) => void }) {
  const nameField = (player: Player, index: number, name: keyof Player) => ({
    value: player[name],
    // Builds a new list and leaves the old one alone. Typing "Ada" as the first name at index 1 of
    // two players keeps player 0 as the same object and replaces player 1 by a copy with that
    // name.
    onChangeText: (typed: string) =>
      onChange(players.map((one, at) => (at === index ? { ...one, [name]: typed } : one))),
    containerStyle: styles.name,
    dynamicHeader: true,
  });
  // The first row has no remove button, so at least one player is left. Removing index 1 of three
  // moves the last player up to index 1; the fields still show the right names, because their text
  // comes from the list.
  return (
    <View>
      {players.map((player, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a player is known by position only
        <View aria-label={`Player ${index + 1}`} key={index} role="group" style={styles.player}>
          {index > 0 ? (
            <Pressable
              accessibilityLabel={`Remove player ${index + 1}`}
              accessibilityRole="button"
              hitSlop={12}
              onPress={() => onChange(players.filter((_one, at) => at !== index))}
            >
              <Icon name="remove" size={20} />
            </Pressable>
          ) : null}
          <CustomInput {...nameField(player, index, 'firstName')} placeholder="First Name*" />
          <CustomInput {...nameField(player, index, 'lastName')} placeholder="Last Name*" />
        </View>
      ))}
      <ListTopButton icon onPress={() => onChange([...players, NO_NAME])} text="Add another player" />
    </View>
  );
}

const styles = StyleSheet.create({
  player: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1 },
});
