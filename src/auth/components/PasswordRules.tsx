/*
 * Holds the password rules once, for two uses: the list that colours itself as the user types, and
 * the check that a form can make before sending.
 */
import { View } from 'react-native';
import { passwordFormatValidation, passwordLengthValidation } from '@/foundation/text/validators';
import { TextCaption } from '@/ui/text/texts';

/**
 * An entry added here both appears in the list and becomes binding in `isGoodPassword`.
 */
const rules = [
  { text: '• Minimum 1 number and 1 alphabet', isMetBy: passwordFormatValidation },
  { text: '• Minimum 8 characters', isMetBy: passwordLengthValidation },
];

export const isGoodPassword = (password: string) => rules.every(({ isMetBy }) => isMetBy(password));

/** What a password needs; each rule turns green once it is met. */
export function PasswordRules({ password }: { password: string }) {
  return (
    <View style={{ gap: 4 }}>
      {rules.map(({ text, isMetBy }) => (
        <TextCaption color={isMetBy(password) ? 'secondary9' : 'gray4'} key={text} size={1}>
          {text}
        </TextCaption>
      ))}
    </View>
  );
}
