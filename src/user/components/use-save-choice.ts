import type { ScreenProps } from '@/foundation/navigation/screens';
import { handleAlert } from '@/foundation/reporting/alert';
import { useAppSelector } from '@/foundation/store/hooks';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { profileOf } from '../selectors';

interface Saving {
  ids: number[];
  /** Until the stored choice is known, a save would replace what the user has never seen. */
  isStoredKnown: boolean;
  /** What the user is told when nothing is chosen. */
  whenEmpty: string;
  save: (userId: number) => Promise<void> | void;
  /** Follows a save that has succeeded, unless the user has left the screen meanwhile. */
  goOn: () => unknown;
  /** In place of the general message that the request could not be completed. */
  onFailure?: (error: unknown) => void;
}

/** Drives the header's button of a picker: at least one thing must be chosen, and it is saved before the user moves on. */
export function useSaveChoice(navigation: ScreenProps<'UserTopics' | 'UserSports'>['navigation'], saving: Saving) {
  const { ids, isStoredKnown, whenEmpty, save, goOn, onFailure } = saving;
  const profile = useAppSelector(profileOf);
  const { submit, isSending } = useForm({
    start: {},
    send: async () => {
      if (!profile) return;
      if (ids.length === 0) return handleAlert('Validation', whenEmpty);
      await save(profile.id);
      if (navigation.isFocused()) await goOn();
    },
    onFailure,
  });
  useHeaderButton(navigation, submit, { disabled: isSending || !isStoredKnown });
}
