import { TextBody } from '@/ui/text/texts';

interface BackToLoginProps {
  onPress: () => void;
  /** A step of the body text's sizes. */
  size?: number;
}

export function BackToLogin({ onPress, size = 1 }: BackToLoginProps) {
  return (
    <TextBody size={size} textAlign="center">
      Remember your account information?{' '}
      <TextBody color="primary8" onPress={onPress} size={size}>
        Back to login
      </TextBody>
    </TextBody>
  );
}
