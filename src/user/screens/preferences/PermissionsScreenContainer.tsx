/*
 * Loads the stored preferences as a pair of lists, `found` and `chosen`, and lets the switches
 * edit only `chosen`. A save hands over both lists, so that just the differences are applied to
 * what is stored by then, and the result becomes the new pair. `step` follows the editing and
 * saving apart from the loading phase; together they decide whether the presenter shows switches
 * or the failure layer.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { GetNotiSetting } from '@/auth/actions';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { useDraft } from '@/ui/form/use-draft';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { usePageData } from '@/ui/page/use-page-data';
import { PermissionsScreenPresenter } from './PermissionsScreenPresenter';
import { loadPreferences, type Preference, savePreferences } from './preferences';

/** What the switches show, beside what they showed at first. */
const unedited = (found: Preference[]) => ({ found, chosen: found });

/** Who the user is and what interests them, for the recommendations. */
export default function PermissionsScreenContainer({ navigation }: ScreenProps<'Permissions'>) {
  const dispatch = useAppDispatch();
  const deviceToken = useAppSelector(({ common }) => common.deviceToken);
  // The reader returns an unedited pair, so a reload that replaced the value would drop the user's
  // choices.
  const { phase, value, reload, change, now } = usePageData(
    'preferences',
    async () => unedited(await loadPreferences()),
    { reloadIf: () => false },
  );
  const [step, setStep] = useState<'untouched' | 'edited' | 'saving' | 'failed'>('untouched');

  useFocusEffect(useCallback(() => void dispatch(GetNotiSetting(deviceToken)), [dispatch, deviceToken]));

  // Removes every copy before adding one: switching Player off turns [Player, Player, X] into [X].
  const choose = (preference: Preference, isOn: boolean) => {
    change(({ found, chosen }) => {
      const others = chosen.filter((other) => other !== preference);
      return { found, chosen: isOn ? [...others, preference] : others };
    });
    setStep('edited');
  };

  const save = async () => {
    if (!value) return;
    setStep('saving');
    try {
      const stored = await savePreferences(value.chosen, value.found);
      // Must precede `goBack`: once both lists are equal, the draft check below no longer finds
      // unsaved changes.
      change(() => unedited(stored));
      // The user may have left during the request; going back then would close some other screen.
      if (navigation.isFocused()) navigation.goBack();
    } catch (error) {
      noteFailure(error);
      setStep('failed');
    }
  };
  useHeaderButton(navigation, save, { disabled: step === 'untouched' || step === 'saving' });

  // Order does not count: [A, B] with A switched off and on becomes [B, A], which is no change.
  // Before the first load both lists are empty.
  useDraft(() => {
    const { found = [], chosen = [] } = now() ?? {};
    return chosen.length !== found.length || chosen.some((preference) => !found.includes(preference));
  });

  // Leave the failed state first, so that the switches show again when the user comes back.
  const giveUp = () => {
    setStep('edited');
    navigate('Settings');
  };

  return (
    <PermissionsScreenPresenter
      chosen={value?.chosen}
      disabled={step === 'saving'}
      onPress={choose}
      onRefreshData={step === 'failed' ? giveUp : reload}
      refreshData={step !== 'failed' && phase !== 'failed'}
    />
  );
}
