import { useEffect, useRef } from 'react';
import type { Dispatch } from 'redux';
import { dispatchNavigateChannel } from '@/chat/actions';
import { NAVIGATE_SCREEN_REQUEST } from '@/foundation/common/actions';
import { whenNavigable } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { watchLinks } from '@/platform/links';
import { type PushData, pushMessages } from '@/platform/push-messages';
import { parseDeepLinkingURL } from './app-links';
import { checkDeeplinkUrl, convertDeeplinkUrl } from './web-links';

/** Follows the links that are opened while a signed-in user is in the app. */
export function useLinkListener(): void {
  const isListening = useAppSelector((state) => state.auth.isAuthenticated && state.ui.common.appReady);
  useEffect(() => (isListening ? watchLinks(convertDeeplinkUrl) : undefined), [isListening]);
}

function channelIdOf(channel: unknown): string | undefined {
  try {
    return (typeof channel === 'string' ? JSON.parse(channel) : channel)?.id;
  } catch {
    return undefined;
  }
}

/** Opens the message's chat channel if it has one, else its link, else the screen for its notification code. */
function follow(data: PushData, dispatch: Dispatch): void {
  const { channel, linkUrl } = data;
  if (channel) {
    const id = channelIdOf(channel);
    if (id) dispatch(dispatchNavigateChannel(id));
  } else if (typeof linkUrl !== 'string' || !linkUrl) {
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
  const isReady = useAppSelector((state) => state.ui.common.appReady);
  // The splash hides after the first profile request, even a failed one, but the target route exists only once the tabs
  // are mounted.
  const awaitsTabs = useAppSelector(
    ({ auth, user, ui }) => auth.isAuthenticated && !(user.profile && ui.common.userReady),
  );
  const isLaunchFollowed = useRef(false);

  useEffect(() => {
    if (isReady) pushMessages.watchOpened((data) => follow(data, dispatch));
  }, [isReady, dispatch]);

  useEffect(() => {
    if (!isReady || awaitsTabs || isLaunchFollowed.current) return;
    isLaunchFollowed.current = true;
    const followInitial = async () => {
      const data = await pushMessages.getInitial();
      await whenNavigable();
      if (data) follow(data, dispatch);
    };
    followInitial().catch(noteFailure);
  }, [isReady, awaitsTabs, dispatch]);
}
