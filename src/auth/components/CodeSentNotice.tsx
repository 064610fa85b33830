import { ConfirmModal } from '@/ui/dialogs/ConfirmModal';

interface CodeSentNoticeProps {
  email: string;
  visible: boolean;
  setVisible: (visible: boolean) => void;
  /** The place to open the code entry: phones show one modal at a time. */
  onModalHide: () => void;
}

export function CodeSentNotice({ email, ...modal }: CodeSentNoticeProps) {
  const text = `Email has been sent to ${email} Please use the 6 digit code included in your email.`;
  return <ConfirmModal {...modal} buttonText="Ok" text={text} />;
}
