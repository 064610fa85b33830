import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { GetNotiSetting } from '@/auth/actions';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { PageLoader } from '@/ui/loading/PageLoader';
import { usePageData } from '@/ui/page/use-page-data';
import { PermissionsScreenPresenter } from './PermissionsScreenPresenter';
import { loadPreferences, type Preference, savePreferences } from './preferences';
import { RefreshLayer } from './RefreshLayer';

/** Who the user is and what interests them, for the recommendations. */
export default function PermissionsScreenContainer({ navigation }: ScreenProps<'Permissions'>) {
  const dispatch = useAppDispatch();
  const deviceToken = useAppSelector(({ common }) => common.deviceToken);
  const { phase, value: chosen, reload, change } = usePageData('preferences', () => loadPreferences());
  const [step, setStep] = useState<'untouched' | 'edited' | 'saving' | 'failed'>('untouched');

  useFocusEffect(useCallback(() => void dispatch(GetNotiSetting(deviceToken)), [dispatch, deviceToken]));

  const choose = (preference: Preference, isOn: boolean) => {
    change((before) => (isOn ? [...before, preference] : before.filter((other) => other !== preference)));
    setStep('edited');
  };

  const save = async () => {
    if (!chosen) return;
    setStep('saving');
    try {
      await savePreferences(chosen);
      if (navigation.isFocused()) navigation.goBack();
    } catch {
      setStep('failed');
    }
  };
  useHeaderButton(navigation, save, { disabled: step === 'untouched' || step === 'saving' });

  // Whoever comes back from the settings finds the switches as they were left.
  const giveUp = () => {
    setStep('edited');
    navigate('Settings');
  };

  if (step === 'failed') return <RefreshLayer onRefreshData={giveUp} />;
  if (phase === 'failed') return <RefreshLayer onRefreshData={reload} />;
  if (!chosen) return <PageLoader />;
  return <PermissionsScreenPresenter chosen={chosen} disabled={step === 'saving'} onPress={choose} />;
}
