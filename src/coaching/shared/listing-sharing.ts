import { useState } from 'react';
import { getWebURL } from '@/foundation/settings';
import type { ShareModalProps } from '@/ui/share/ShareModal';
import type { CoachInfo } from '../records';

/** For a list of trainings with share buttons: it draws `<ShareModal {...picker} />` once, and each button calls `share`. */
export function useListingSharing(): { share: (listing: CoachInfo) => void; picker: ShareModalProps } {
  // The link stays when the picker closes: the phone's own sheet takes its message only afterwards.
  const [link, setLink] = useState('');
  const [showShareModal, setShowShareModal] = useState(false);
  return {
    share: ({ group, slug }) => {
      setLink(`${getWebURL()}/${group.slug}/experiences/${slug}`);
      setShowShareModal(true);
    },
    // Chats and boards have no card for a training.
    picker: {
      showShareModal,
      setShowShareModal,
      link,
      message: `Hey check out this coach ${link}`,
      hideChat: true,
      hideBoard: true,
    },
  };
}
