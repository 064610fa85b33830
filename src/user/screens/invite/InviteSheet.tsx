/*
 * Offers four ways to pass on the invitation. SMS, e-mail and the share dialog send the same
 * prepared message, while copying takes only the web address. The caller owns the open state and
 * hands it in through the props.
 */
import { getWebURL } from '@/foundation/settings';
import { INVITE_MESSAGE } from '@/foundation/text/messages';
import { shareText } from '@/platform/share';
import { writeMail } from '@/platform/write-mail';
import { writeSms } from '@/platform/write-sms';
import { Icon } from '@/ui/icons/Icon';
import { PickerModal, type PickerModalProps } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { useCopyLink } from '@/ui/share/use-copy-link';

const sendSms = () => writeSms(INVITE_MESSAGE);
const sendMail = () => writeMail({ subject: 'Join me on QUORVEL', body: INVITE_MESSAGE });
/**
 * The promise is dropped, so the row does not wait for the outcome of sharing.
 */
const share = () => void shareText(INVITE_MESSAGE);

/**
 * The props are spread before `cancel`, so a caller cannot switch that back on.
 */
export function InviteSheet(props: Pick<PickerModalProps, 'visible' | 'setModalVisible'>) {
  const copyLink = useCopyLink();
  return (
    <PickerModal accessibilityLabel="Invite friends" {...props} cancel={false}>
      <PickerModalItem label="SMS" leftIcon={<Icon name="comment" color="gray2" />} onPress={sendSms} />
      <PickerModalItem label="Email" leftIcon={<Icon name="mail" />} onPress={sendMail} />
      <PickerModalItem label="Copy Link" leftIcon={<Icon name="link" />} onPress={() => void copyLink(getWebURL())} />
      <PickerModalItem
        closesFirst
        label="More"
        leftIcon={<Icon name="iconFilledGray2NavigationMorethreedot" />}
        onPress={share}
      />
    </PickerModal>
  );
}
