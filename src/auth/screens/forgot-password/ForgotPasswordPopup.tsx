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

const LEAVES_AFTER_MS = 1000;

/**
 * Once a reset code has been sent: says so, takes the code and opens the page for the new password. Each page that can ask
 * for a code draws it, since a phone shows no modal of a page that lies under another.
 */
export function ForgotPasswordPopup({ email }: { email: string }) {
  const dispatch = useAppDispatch();
  const isOnTop = useIsFocused();
  const isSent = useAppSelector((state) => state.auth.verifyModalOpened) && isOnTop;
  const [step, setStep] = useState<'none' | 'notice' | 'code'>('none');
  const [code, setCode] = useState('');

  useEffect(() => {
    if (isSent) setStep('notice');
  }, [isSent]);

  const end = () => {
    dispatch(VerifyMailModalClose());
    setCode('');
    setStep('none');
  };
  const enter = (typed: string) => {
    setCode(typed);
    if (typed.length < CODE_LENGTH) return;
    dispatch(dispatchPendingStart());
    dismissKeyboard();
    end();
    afterPause(LEAVES_AFTER_MS, () => {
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
