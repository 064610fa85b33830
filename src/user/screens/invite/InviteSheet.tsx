import { getWebURL } from '@/foundation/settings';
import { INVITE_MESSAGE } from '@/foundation/text/messages';
import { afterPause } from '@/foundation/time/pause';
import { shareText } from '@/platform/share';
import { writeMail } from '@/platform/write-mail';
import { writeSms } from '@/platform/write-sms';
import { Icon } from '@/ui/icons/Icon';
import { PickerModal, type PickerModalProps } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { useCopyLink } from '@/ui/share/use-copy-link';

/**
 * The system's share sheet cannot open until this sheet has closed. The delay is not cancelled if the screen unmounts.
 */
const SHARE_AFTER_MS = 1000;

const sendSms = () => writeSms(INVITE_MESSAGE);
const sendMail = () => writeMail({ subject: 'Join me on QUORVEL', body: INVITE_MESSAGE });
const share = () => afterPause(SHARE_AFTER_MS, () => shareText(INVITE_MESSAGE));

export function InviteSheet(props: Pick<PickerModalProps, 'visible' | 'setModalVisible'>) {
  const copyLink = useCopyLink();
  return (
    <PickerModal accessibilityLabel="Invite friends" {...props} cancel={false}>
      <PickerModalItem label="SMS" leftIcon={<Icon name="comment" color="gray2" />} onPress={sendSms} />
      <PickerModalItem label="Email" leftIcon={<Icon name="mail" />} onPress={sendMail} />
      <PickerModalItem label="Copy Link" leftIcon={<Icon name="link" />} onPress={() => void copyLink(getWebURL())} />
      <PickerModalItem label="More" leftIcon={<Icon name="iconFilledGray2NavigationMorethreedot" />} onPress={share} />
    </PickerModal>
  );
}
