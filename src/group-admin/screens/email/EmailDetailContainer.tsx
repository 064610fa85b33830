import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAsk } from '@/foundation/flows/ask';
import { SectionMargin } from '@/foundation/grid';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { useAppSelector } from '@/foundation/store/hooks';
import { formatEmailSentTime } from '@/foundation/time/ages';
import { useNow } from '@/foundation/time/use-now';
import { deleteEmailAction } from '@/groups/actions';
import { selectedGroupOf } from '@/groups/selectors';
import { GroupService } from '@/groups/service';
import { useConfirm } from '@/ui/form/use-confirm';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { Container } from '@/ui/layout/grid';
import { Page } from '@/ui/page/Page';
import { usePageData } from '@/ui/page/use-page-data';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { TextBody, TextCaption, TextHead } from '@/ui/text/texts';

const readBody = async ({ groupId, emailId }: { groupId: number; emailId: number }) =>
  (await GroupService.getEmailById(groupId, emailId))?.body ?? '';

/** One e-mail of the selected group. The flow that deletes it closes the screen. */
export default function EmailDetailContainer({ navigation, route }: ScreenProps<'EmailDetail'>) {
  const email = route.params?.email;
  const ask = useAsk();
  const confirm = useConfirm();
  const groupId = useAppSelector(selectedGroupOf)?.id;
  const body = usePageData(groupId && email ? { groupId, emailId: email.id } : undefined, readBody);
  const sent = useNow((now) => email && formatEmailSentTime(email.onCreated, now));
  const [showMenu, setShowMenu] = useState(false);
  useHeaderButton(navigation, () => setShowMenu(true));
  if (!email) return null;

  const askToDelete = () =>
    confirm({
      headerText: 'Delete this email',
      text: 'Are you sure you want to delete this email',
      act: () => ask(deleteEmailAction(email.id)),
    });

  return (
    <>
      <Container contentContainerStyle={styles.page}>
        <View style={styles.sender}>
          <ImageWrapper borderRadius={16} height={32} type="avatar" width={32} />
          <View style={styles.beside}>
            <TextBody numberOfLines={2} weight={1}>
              {email.from.name}
            </TextBody>
            <TextCaption size={1}>{sent}</TextCaption>
          </View>
        </View>
        <TextHead accessibilityRole="header" size={3}>
          {email.subject}
        </TextHead>
        <Page data={body}>{(text) => <TextBody>{text}</TextBody>}</Page>
      </Container>
      <PickerModal accessibilityLabel="Email options" setModalVisible={setShowMenu} visible={showMenu}>
        <PickerModalItem label="Delete this email" onPress={askToDelete} />
      </PickerModal>
    </>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16, padding: SectionMargin },
  sender: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  beside: { flex: 1 },
});
