/*
 * Offers a group's web link as a message, a board post or a chat. The caller owns whether the
 * modal is open, and `picker` passes that state through untouched. The board and chat routes both
 * receive the whole `group` record.
 */
import { openGlobalBoardShare } from '@/foundation/common/actions';
import { navigate } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import { getWebURL } from '@/foundation/settings';
import { useAppDispatch } from '@/foundation/store/hooks';
import type { GroupInfo } from '@/groups/records';
import { ShareModal, type ShareModalProps } from '@/ui/share/ShareModal';

interface Props extends Pick<ShareModalProps, 'showShareModal' | 'setShowShareModal'> {
  group: GroupInfo;
}

const SLOGAN = 'Join us on QUORVEL - the #1 app for the real-time source for your local sports community.';

export function GroupShareModal({ group, ...picker }: Props) {
  const dispatch = useAppDispatch();
  const link = `${getWebURL()}/${group.slug}`;
  // Posting takes two steps: this only opens the global prompt, and `CreatePost` is reached once
  // its `onPress` runs.
  const offerToPost = () =>
    dispatch(
      openGlobalBoardShare({
        visible: true,
        text: 'Let people in your community know about your group.',
        tagPhoto: getPhoto(group.photo),
        tagText: group.name,
        onPress: () => navigate('CreatePost', { group }),
      }),
    );

  return (
    <ShareModal
      {...picker}
      link={link}
      message={`I’m part of ${group.name}.  ${SLOGAN}\n\n${group.name}\n\n${link}`}
      onPressBoard={offerToPost}
      onPressChat={() => navigate('SelectChat', { group })}
    />
  );
}
