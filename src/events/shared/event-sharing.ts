import { useState } from 'react';
import { openGlobalBoardShare } from '@/foundation/common/actions';
import { EEventType } from '@/foundation/enums';
import { navigate } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import { getWebURL } from '@/foundation/settings';
import { useAppDispatch } from '@/foundation/store/hooks';
import type { ShareModalProps } from '@/ui/share/ShareModal';
import type { EventInfo } from '../records';

/** Opens the prompt that leads to a post about the event on the community's board. */
export const offerToShare = (event: EventInfo) =>
  openGlobalBoardShare({
    visible: true,
    text: 'Let people in your community know about your event.',
    tagPhoto: getPhoto(event.photo),
    tagText: event.title,
    onPress: () => navigate('CreatePost', { event }),
  });

function textsOf({ id, title, group }: EventInfo) {
  const link = `${getWebURL()}/${group.slug}/events/${id}`;
  const slogan = 'Register on QUORVEL - the No.1 app for the real-time source for your local sports community.';
  return { link, message: `Join me at ${title}. ${slogan}\n\n${title}\n\n${link}` };
}

/** For a screen with share buttons: it draws `<ShareModal {...picker} />` once, and each button calls `share`. */
export function useEventSharing(): { share: (event: EventInfo) => void; picker: ShareModalProps } {
  const dispatch = useAppDispatch();
  // The event is kept when the picker closes, because the native share sheet reads its message only afterwards.
  const [event, setEvent] = useState<EventInfo>();
  const [showShareModal, setShowShareModal] = useState(false);
  const isPublic = event?.eventType === EEventType.PublicEvent;

  return {
    share: (chosen) => {
      setEvent(chosen);
      setShowShareModal(true);
    },
    picker: {
      showShareModal,
      setShowShareModal,
      ...(event ? textsOf(event) : { link: '', message: '' }),
      hideChat: !isPublic,
      hideBoard: !isPublic,
      onPressChat: event && (() => navigate('SelectChat', { event })),
      onPressBoard: event && (() => dispatch(offerToShare(event))),
    },
  };
}
