import { useState } from 'react';
import { getWebURL } from '@/foundation/settings';
import type { ShareModalProps } from '@/ui/share/ShareModal';
import type { CoachInfo } from '../records';

/**
 * For a list of trainings with share buttons: render `<ShareModal {...picker} />` once, and call `share` from each
 * button.
 */
export function useListingSharing(): { share: (listing: CoachInfo) => void; picker: ShareModalProps } {
  // Kept after the modal closes, because the system's share sheet reads the message only then.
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
