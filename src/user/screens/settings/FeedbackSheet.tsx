/*
 * Opens a small sheet whose one item, Email, starts a mail to the feedback address with a prepared
 * text. The parent owns the visibility and passes it in with its setter.
 */
import { FEEDBACK_EMAIL } from '@/foundation/settings';
import { writeMail } from '@/platform/write-mail';
import { Icon } from '@/ui/icons/Icon';
import { PickerModal, type PickerModalProps } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';

const askForFeedback = () =>
  writeMail({
    to: FEEDBACK_EMAIL,
    body: 'Share your experience with QUORVEL. What went well? What could have gone better?',
  });

export function FeedbackSheet(props: Pick<PickerModalProps, 'visible' | 'setModalVisible'>) {
  return (
    <PickerModal accessibilityLabel="Feedback" {...props}>
      <PickerModalItem label="Email" leftIcon={<Icon name="mail" />} onPress={askForFeedback} />
    </PickerModal>
  );
}
