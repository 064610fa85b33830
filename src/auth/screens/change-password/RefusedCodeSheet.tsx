import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { CantFindCodeClose, ForgotPasswordRequest } from '../../actions';
import { reportPress } from '../../components/report-press';

interface RefusedCodeSheetProps {
  email: string;
  /** The user asks for another code. */
  onResend: () => void;
}

/** What to do about a code that the identity server refused. */
export function RefusedCodeSheet({ email, onResend }: RefusedCodeSheetProps) {
  const dispatch = useAppDispatch();
  const isRefused = useAppSelector((state) => state.auth.cantFindCodeOpened);
  const resend = () => {
    onResend();
    reportPress('Reset password');
    if (email) dispatch(ForgotPasswordRequest(email));
  };

  return (
    <PickerModal
      setModalVisible={() => dispatch(CantFindCodeClose())}
      subtext="The code you've entered is incorrect."
      title="Can't find code?"
      visible={isRefused}
    >
      <PickerModalItem closesFirst label="Resend email" onPress={resend} />
      <PickerModalItem label="Try again" onPress={() => navigate('ForgotPassword')} />
      <PickerModalItem label="Contact support" onPress={() => navigate('HelpCenter')} />
    </PickerModal>
  );
}
