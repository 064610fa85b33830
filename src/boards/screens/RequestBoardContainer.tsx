/*
 * Draws a form with one text field and sends what was typed as a request. The text lives in
 * useForm: the field is bound to it by the key city, the button reads it to know whether it may be
 * pressed, and a press runs submit. From there the text reaches send, which wraps it in an action
 * for ask.
 */
import { StyleSheet } from 'react-native';
import { useAsk } from '@/foundation/flows/ask';
import { SectionMargin } from '@/foundation/grid';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useForm } from '@/ui/form/use-form';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { StickyKeyboardScrollView } from '@/ui/keyboard/StickyKeyboardScrollView';
import { TextBody } from '@/ui/text/texts';
import { requestBoardAction } from '../actions';

/** Asks for a board for a city or an area that has none. */
export default function RequestBoardContainer({ route }: ScreenProps<'RequestBoard'>) {
  const ask = useAsk();
  const { values, text, submit } = useForm({
    start: { city: '' },
    // Route params may be missing, and the flag is then false. The trim in the button's check
    // blocks a city of blanks, but the city passed on here is untrimmed.
    send: ({ city }) => ask(requestBoardAction(city, route.params?.fromSignup ?? false)),
  });
  return (
    <StickyKeyboardScrollView contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
      <TextBody>
        Thank you for requesting your local board. We will review the requested city or area and create a local board.
        Please note that we will not create a duplicated board if there is an existing board that is too close to your
        requested city or area.
      </TextBody>
      <CustomInput {...text('city')} autoFocus dynamicHeader placeholder="City or Area Name" />
      <PrimaryButton disabled={!values.city.trim()} onPress={submit} size="large" text="Submit" />
    </StickyKeyboardScrollView>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16, padding: SectionMargin },
});
