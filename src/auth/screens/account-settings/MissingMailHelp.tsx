import { useState } from 'react';
import { SessionEnded } from '@/foundation/http/session';
import { handleAlert } from '@/foundation/reporting/alert';
import { noteFailure } from '@/foundation/reporting/faults';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { AuthService } from '../../service';
import { SupportPage } from './SupportPage';

interface MissingMailHelpProps {
  visible: boolean;
  setVisible: (visible: boolean) => void;
}

const resend = () =>
  AuthService.sendVerifyMail().then(
    () => handleAlert('Success'),
    (error) => {
      noteFailure(error);
      if (!(error instanceof SessionEnded)) handleAlert('Error', 'Please try again', [{ text: 'Dismiss' }]);
    },
  );

/** What to do when the e-mail with the code does not come. */
export function MissingMailHelp({ visible, setVisible }: MissingMailHelpProps) {
  const [isSupportShown, setSupportShown] = useState(false);
  return (
    <>
      <PickerModal
        setModalVisible={setVisible}
        subtext="If you don’t see the email, make sure to check your spam folder. If you still can’t find it, you can resend the email or contact our support team."
        title="Can't find code?"
        visible={visible}
      >
        <PickerModalItem closesFirst label="Resend email" onPress={resend} />
        <PickerModalItem closesFirst label="Contact support" onPress={() => setSupportShown(true)} />
      </PickerModal>
      <SupportPage close={() => setSupportShown(false)} visible={isSupportShown} />
    </>
  );
}
