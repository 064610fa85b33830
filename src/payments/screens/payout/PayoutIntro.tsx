import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { StripeButton } from '@/ui/buttons/StripeButton';
import { Icon } from '@/ui/icons/Icon';
import { Container } from '@/ui/layout/grid';
import { Logo } from '@/ui/pictures/Logo';
import { TextBody, TextHead } from '@/ui/text/texts';

/** Says why the user is about to see the card processor's pages. */
export function PayoutIntro({ onContinue }: { onContinue: () => void }) {
  return (
    <Container contentContainerStyle={styles.page}>
      <View aria-hidden style={styles.logos}>
        <Logo width={56} />
        <Icon color="gray5" name="continue" />
        <TextHead color="stripe" lineHeightStep={1}>
          stripe
        </TextHead>
      </View>
      <TextBody textAlign="center">
        QUORVEL uses stripe for quick and easy money transfers for organizers. Please complete the process in stripe
        with few steps. You will come back once the setup is completed.
      </TextBody>
      <StripeButton onPress={onContinue} size="large" text="Go to Stripe" />
    </Container>
  );
}

const styles = StyleSheet.create({
  page: { gap: 32, paddingHorizontal: SectionMargin, paddingVertical: 48 },
  logos: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 24 },
});
