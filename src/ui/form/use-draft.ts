import { NavigationContext, NavigationRouteContext, PreventRemoveContext } from '@react-navigation/native';
import { use, useEffect, useId } from 'react';
import { addHolder, holdsDraft, stopStep } from '@/foundation/navigation/drafts';
import { navigationRef } from '@/foundation/navigation/router';
import { handleAlert } from '@/foundation/reporting/alert';
import { useLatest } from '@/ui/page/use-latest';
import { useConfirm } from './use-confirm';

export interface DiscardQuestion {
  title?: string;
  text?: string;
  /** Asks in the system's alert instead of the app's dialog. */
  isAlert?: boolean;
}

function useDiscardQuestion() {
  const confirm = useConfirm();
  return (discard: () => void, question: DiscardQuestion = {}) => {
    const { title = 'Discard this draft?', text = 'Are you sure you want to discard this draft?', isAlert } = question;
    if (isAlert) {
      handleAlert(title, text, [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Discard', onPress: discard },
      ]);
    } else {
      confirm({ headerText: title, text, buttonText: 'Discard', withSpinner: false, act: discard });
    }
  };
}

/**
 * Says whether this screen holds something that its user would miss. While it does, every way out of it asks first, and what
 * comes from outside opens on top. `useForm` says it for its screen by itself.
 */
export function useDraft(isHeld: () => boolean, question?: DiscardQuestion): void {
  const id = useId();
  const navigation = use(NavigationContext);
  const route = use(NavigationRouteContext);
  const swipes = use(PreventRemoveContext);
  const ask = useDiscardQuestion();
  // The back swipe of iOS runs before any code of the app, so the navigator has to know beforehand.
  const tell = (prevents: boolean) => {
    if (!route || !swipes) return;
    swipes.setPreventRemove(id, route.key, prevents);
    swipes.notifyPreventRemove();
  };
  const latest = useLatest({ isHeld, question, ask, tell });
  useEffect(() => latest.current.tell(latest.current.isHeld()));

  useEffect(() => {
    // A form outside a screen, as in the gallery, has no way out to guard.
    if (!navigation || !route) return;
    const stops = [
      addHolder({ route, isHeld: () => latest.current.isHeld() }),
      navigation.addListener('focus', () => latest.current.tell(latest.current.isHeld())),
      navigation.addListener('beforeRemove', (event) => {
        if (!holdsDraft(route.key)) return;
        event.preventDefault();
        const { ask, question } = latest.current;
        const pageOnShow = () => navigationRef.getCurrentRoute()?.key;
        const left = pageOnShow();
        // The library lets the same action pass this screen when it comes again.
        stopStep(
          () => navigationRef.dispatch(event.data.action),
          // A link or a push message may have opened a page meanwhile, which the step would close in place of the draft.
          (discard) => ask(() => pageOnShow() === left && discard(), question),
        );
      }),
    ];
    return () => {
      for (const stop of stops) stop();
      latest.current.tell(false);
    };
  }, [navigation, route, latest]);
}
