import { Button, type ButtonProps } from '@/ui/buttons/Button';

/** Leads to the editor: red while the user's review is still to be written, plain once there is one. */
export const ReviewButton = ({ hasReview, ...button }: ButtonProps & { hasReview: boolean }) =>
  hasReview ? (
    <Button {...button} backgroundColor="white" borderColor="gray6" />
  ) : (
    <Button {...button} textColor="white" />
  );
