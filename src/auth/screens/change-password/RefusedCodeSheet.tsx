import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { useAfterHide } from '@/ui/pickers/use-after-hide';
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
  const resend = useAfterHide(0, () => {
    reportPress('Reset password');
    if (email) dispatch(ForgotPasswordRequest(email));
  });

  return (
    <PickerModal
      onModalHide={resend.onModalHide}
      setModalVisible={() => dispatch(CantFindCodeClose())}
      subtext="The code you've entered is incorrect."
      title="Can't find code?"
      visible={isRefused}
    >
      <PickerModalItem
        label="Resend email"
        onPress={() => {
          onResend();
          resend.ask();
        }}
      />
      <PickerModalItem label="Try again" onPress={() => navigate('ForgotPassword')} />
      <PickerModalItem label="Contact support" onPress={() => navigate('HelpCenter')} />
    </PickerModal>
  );
}
