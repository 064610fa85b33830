import { StyleSheet, View } from 'react-native';
import { EASY_TO_PRESS, TextBody } from '@/ui/text/texts';

interface BackToLoginProps {
  onPress: () => void;
  /** A `TextBody` size. */
  size?: number;
}

export function BackToLogin({ onPress, size = 1 }: BackToLoginProps) {
  return (
    <View style={styles.line}>
      <TextBody size={size}>Remember your account information?</TextBody>
      <TextBody color="primary8" onPress={onPress} size={size} style={EASY_TO_PRESS}>
        Back to login
      </TextBody>
    </View>
  );
}

// On a narrow phone the link goes to the next line as a whole.
const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 4 },
});
