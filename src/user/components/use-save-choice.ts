import type { ScreenProps } from '@/foundation/navigation/screens';
import { handleAlert } from '@/foundation/reporting/alert';
import { useAppSelector } from '@/foundation/store/hooks';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { profileOf } from '../selectors';

interface Saving {
  ids: number[];
  /** What the picker began with. Leaving asks first while the choice differs. */
  firstIds: number[];
  /** Until everything has loaded, there is nothing to choose from, and a save would replace what the user has never seen. */
  isReady: boolean;
  /** What the user is told when nothing is chosen. */
  emptyMessage: string;
  save: (userId: number) => Promise<void> | void;
  /** Called after a successful save, unless the user has left the screen meanwhile. */
  onSaved: () => unknown;
}

const isSameSet = (some: number[], others: number[]) =>
  some.length === others.length && some.every((id) => others.includes(id));

/** Drives the header's button of a picker: at least one thing must be chosen, and it is saved before the user moves on. */
export function useSaveChoice(navigation: ScreenProps<'UserTopics' | 'UserSports'>['navigation'], saving: Saving) {
  const { ids, firstIds, isReady, emptyMessage, save, onSaved } = saving;
  const profile = useAppSelector(profileOf);
  const { submit, isSending } = useForm({
    start: {},
    send: async () => {
      if (!profile) return;
      if (ids.length === 0) return handleAlert('Validation', emptyMessage);
      await save(profile.id);
      if (navigation.isFocused()) await onSaved();
    },
    hasDraft: () => !isSameSet(ids, firstIds),
    // In a sign-up the user can come back and choose on.
    isStep: true,
  });
  useHeaderButton(navigation, submit, { disabled: isSending || !isReady, isBusy: isSending });
}
