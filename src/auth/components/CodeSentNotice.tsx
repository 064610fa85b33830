import { ConfirmModal } from '@/ui/dialogs/ConfirmModal';

interface CodeSentNoticeProps {
  email: string;
  visible: boolean;
  setVisible: (visible: boolean) => void;
  /** Open the code entry from here, since phones show one modal at a time. */
  onModalHide: () => void;
}

export function CodeSentNotice({ email, ...modal }: CodeSentNoticeProps) {
  const text = `Email has been sent to ${email} Please use the 6 digit code included in your email.`;
  return <ConfirmModal {...modal} buttonText="Ok" text={text} />;
}
