/*
 * Leads from a reset code that was sent to the screen for the new password. A flag in the store
 * starts the notice, hiding the notice opens the code entry, and a complete code closes it and
 * navigates on with the address and the code.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { dispatchPendingEnd, dispatchPendingStart } from '@/foundation/common/actions';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { afterPause } from '@/foundation/time/pause';
import { dismissKeyboard } from '@/platform/keyboard';
import { VerifyMailModalClose } from '../../actions';
import { BackToLogin } from '../../components/BackToLogin';
import { CODE_LENGTH, CodeEntryModal } from '../../components/CodeEntryModal';
import { CodeSentNotice } from '../../components/CodeSentNotice';

const NAVIGATE_DELAY_MS = 1000;

/**
 * After a reset code was sent: shows a notice, asks for the code and opens the new-password screen. Each screen that
 * can request a code renders its own, since a phone shows no modal of a covered screen.
 */
export function ForgotPasswordPopup({ email }: { email: string }) {
  const dispatch = useAppDispatch();
  const isOnTop = useIsFocused();
  const isSent = useAppSelector((state) => state.auth.verifyModalOpened) && isOnTop;
  // Closing the notice sets none, and only once it is hidden does code follow, so one modal is
  // gone before the next opens.
  const [step, setStep] = useState<'none' | 'notice' | 'code'>('none');
  const [code, setCode] = useState('');

  useEffect(() => {
    if (isSent) setStep('notice');
  }, [isSent]);

  // Resets the store's flag too. If it stayed true, the next code sent would change nothing and
  // the notice would not open again.
  const end = () => {
    dispatch(VerifyMailModalClose());
    setCode('');
    setStep('none');
  };
  // A shorter code is only kept. A complete one is passed on as typed, since end empties the
  // state, and the pending state spans the pause until the screen has been opened.
  const enter = (typed: string) => {
    setCode(typed);
    if (typed.length < CODE_LENGTH) return;
    dispatch(dispatchPendingStart());
    dismissKeyboard();
    end();
    afterPause(NAVIGATE_DELAY_MS, () => {
      navigate('ChangePassword', { email, code: typed });
      dispatch(dispatchPendingEnd());
    });
  };

  return (
    <>
      <CodeSentNotice
        email={email}
        onModalHide={() => setStep('code')}
        setVisible={() => setStep('none')}
        visible={step === 'notice'}
      />
      <CodeEntryModal
        close={end}
        code={code}
        heading={['Enter the code sent to you at', email, 'and your new password']}
        setCode={enter}
        visible={step === 'code'}
      >
        <BackToLogin
          onPress={() => {
            end();
            navigate('SignIn');
          }}
        />
      </CodeEntryModal>
    </>
  );
}
