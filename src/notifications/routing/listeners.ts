import { useCallback, useEffect, useRef } from 'react';
import type { Dispatch } from 'redux';
import { dispatchNavigateChannel } from '@/chat/actions';
import { channelIdOf } from '@/chat/channel-ids';
import { NAVIGATE_SCREEN_REQUEST } from '@/foundation/common/actions';
import { whenNavigable } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { forgetLaunchLink, getLaunchLink, watchLinks } from '@/platform/links';
import { type PushData, pushMessages } from '@/platform/push-messages';
import { parseDeepLinkingURL } from './app-links';
import { checkDeeplinkUrl, convertDeeplinkUrl } from './web-links';

/**
 * Gives a function that runs a step as soon as screens can be opened. The splash hides after the first profile request, even
 * a failed one, but the target route exists only once the tabs are mounted.
 */
function useOnceOpenable(): (step: () => void) => void {
  const isOpenable = useAppSelector(
    ({ auth, user, ui }) => ui.common.appReady && !(auth.isAuthenticated && !(user.profile && ui.common.userReady)),
  );
  const waiting = useRef<(() => void)[]>([]);
  const run = useRef((step: () => void) => void waiting.current.push(step));

  useEffect(() => {
    run.current = isOpenable
      ? (step) => void whenNavigable().then(step).catch(noteFailure)
      : (step) => void waiting.current.push(step);
    if (isOpenable) for (const step of waiting.current.splice(0)) run.current(step);
  }, [isOpenable]);

  return useCallback((step) => run.current(step), []);
}

/** Follows the links that are opened while a signed-in user is in the app, and the one that has started it for them. */
export function useLinkListener(): void {
  const onceOpenable = useOnceOpenable();
  const isReady = useAppSelector((state) => state.ui.common.appReady);
  const isSignedIn = useAppSelector((state) => state.auth.isAuthenticated);
  const isLaunching = useRef(true);

  useEffect(() => {
    if (!isReady) return;
    const isLaunch = isLaunching.current;
    isLaunching.current = false;
    if (!isSignedIn) return;
    const follow = (address: string | null) => address && onceOpenable(() => convertDeeplinkUrl(address));
    if (isLaunch) {
      getLaunchLink()
        .then(follow)
        // Not before it is followed: after a start that failed, a reload still needs it.
        .then(() => onceOpenable(forgetLaunchLink))
        .catch(noteFailure);
    }
    return watchLinks(follow);
  }, [isReady, isSignedIn, onceOpenable]);
}

function idIn(channel: unknown): string | undefined {
  try {
    return (typeof channel === 'string' ? JSON.parse(channel) : channel)?.id;
  } catch {
    return undefined;
  }
}

/** The chat service's own messages name a channel by these fields. Those of others may mean something else by them. */
const serviceChannelIdIn = ({ sender, channel_id, cid }: PushData): string | undefined =>
  sender === 'stream.chat' ? channelIdOf(String(channel_id || cid || '')) : undefined;

/** Opens the message's chat channel if it has one, else its link, else the screen for its notification code. */
function follow(data: PushData, dispatch: Dispatch): void {
  const { channel, linkUrl } = data;
  const channelId = idIn(channel) ?? serviceChannelIdIn(data);
  if (channelId) dispatch(dispatchNavigateChannel(channelId));
  // A damaged channel leads nowhere else.
  if (channelId || channel) return;
  if (typeof linkUrl !== 'string' || !linkUrl) {
    dispatch(action(NAVIGATE_SCREEN_REQUEST, { notificationData: data }));
  } else if (checkDeeplinkUrl(linkUrl)) {
    convertDeeplinkUrl(linkUrl);
  } else {
    parseDeepLinkingURL(linkUrl);
  }
}

/** Follows the push messages that the user taps, also the one whose tap has launched the app. */
export function usePushOpenListener(): void {
  const dispatch = useAppDispatch();
  const onceOpenable = useOnceOpenable();
  const isReady = useAppSelector((state) => state.ui.common.appReady);

  useEffect(() => {
    if (!isReady) return;
    const open = (data: PushData | null) => data && onceOpenable(() => follow(data, dispatch));
    // An iPhone may deliver the message that launched the app through either of them.
    pushMessages.watchOpened(open);
    pushMessages.getInitial().then(open).catch(noteFailure);
  }, [isReady, dispatch, onceOpenable]);
}
