import { afterPause } from '@/foundation/time/pause';
import { fromOutside, inTurn, isStoppedByDraft } from './drafts';
import { readAgain } from './read-again';
import type { RouteName, RouteParams } from './routes';
import { navigate, push, screenOnShow, TAB_SETTLES_MS } from './service';

/**
 * `navigate` for what does not come from the screen on show: a link, a push message, a notice. Where it would close a screen
 * that holds a draft, the route opens on top of that one. The user is asked only if the route has no place there.
 */
export const open = <Name extends RouteName>(name: Name, ...params: RouteParams<Name>): void =>
  fromOutside(() =>
    inTurn(() => {
      const before = screenOnShow();
      const isStopped = isStoppedByDraft(() => navigate(name, ...params));
      if (isStopped && isStoppedByDraft(() => push(name, ...params))) navigate(name, ...params);
      // It tells of something new, which a screen that was open already has not read.
      if (screenOnShow() === before) readAgain();
    }),
  );

/** `jumpTo`, likewise. */
export const openInTab = <Name extends RouteName>(tab: RouteName, name: Name, ...params: RouteParams<Name>): void =>
  fromOutside(() =>
    inTurn(() => {
      const goOn = () => open(name, ...params);
      if (isStoppedByDraft(() => navigate(tab as 'Main'))) goOn();
      else afterPause(TAB_SETTLES_MS, goOn);
    }),
  );
