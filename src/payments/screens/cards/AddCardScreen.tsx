import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAsk } from '@/foundation/flows/ask';
import { SectionMargin } from '@/foundation/grid';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { useAppDispatch } from '@/foundation/store/hooks';
import { nameError } from '@/foundation/text/names';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { Container } from '@/ui/layout/grid';
import { addCardAction, getOrCreateCustomerIdAction } from '../../actions';
import { CardPreview } from './CardPreview';
import { type CardDraft, canBeSaved, EMPTY_CARD, entryOf, expiryText, typedNumber } from './card-draft';

/** The form for a new card. The flow that saves the card closes the screen, or shows why it was refused. */
export default function AddCardScreen({ navigation, route }: ScreenProps<'AddCard'>) {
  const dispatch = useAppDispatch();
  const ask = useAsk();
  const [focused, setFocused] = useState<keyof CardDraft>('number');
  const { values, set, text, isSending, submit } = useForm({
    start: EMPTY_CARD,
    check: ({ name }) => ({ name: nameError(name) }),
    checksWhileTyping: true,
    send: (card) => ask(addCardAction(entryOf(card), route.params?.onCardAdded)),
  });
  useHeaderButton(navigation, submit, { disabled: !canBeSaved(values) || isSending });

  useEffect(() => {
    dispatch(getOrCreateCustomerIdAction());
  }, [dispatch]);

  const input = (name: keyof CardDraft, placeholder: string, maxLength?: number) => ({
    ...text(name),
    placeholder,
    maxLength,
    dynamicHeader: true,
    onFocus: () => setFocused(name),
  });

  return (
    <StickyKeyboardView>
      <Container contentContainerStyle={styles.fields} keyboardShouldPersistTaps="handled">
        <CardPreview card={values} showsBack={focused === 'cvc'} />
        <CustomInput
          {...input('number', 'Card Number')}
          autoComplete="cc-number"
          autoFocus
          onChangeText={(typed) => set('number', typedNumber(typed))}
          type="number"
        />
        <View style={styles.pair}>
          <CustomInput
            {...input('expiry', 'MM/YY', 5)}
            autoComplete="cc-exp"
            containerStyle={styles.half}
            onChangeText={(typed) => set('expiry', typed.replace('/', ''))}
            type="number"
            value={expiryText(values.expiry)}
          />
          <CustomInput {...input('cvc', 'CVV', 4)} autoComplete="cc-csc" containerStyle={styles.half} type="number" />
        </View>
        <CustomInput
          {...input('name', 'Name', 24)}
          autoCapitalize="characters"
          autoComplete="cc-name"
          onChangeText={(typed) => set('name', typed.toUpperCase())}
        />
        <CustomInput {...input('postalCode', 'Postal Code', 5)} autoComplete="postal-code" type="number" />
      </Container>
    </StickyKeyboardView>
  );
}

const styles = StyleSheet.create({
  fields: { gap: 8, padding: SectionMargin },
  pair: { flexDirection: 'row', gap: SectionMargin },
  half: { flex: 1 },
});
