import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { useAsk } from '@/foundation/flows/ask';
import { SectionMargin } from '@/foundation/grid';
import { navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { formatEmailSentTime } from '@/foundation/time/ages';
import { useNow } from '@/foundation/time/use-now';
import { getEmailsAction } from '@/groups/actions';
import type { GroupEmailInfo } from '@/groups/records';
import { SelectedGroup } from '@/groups/shared/SelectedGroup';
import { Icon } from '@/ui/icons/Icon';
import { PagedList } from '@/ui/lists/PagedList';
import { Line, Skeleton } from '@/ui/loading/skeleton-parts';
import { Notice } from '@/ui/page/Notice';
import { RowFrame } from '@/ui/rows/RowFrame';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { TextBody, TextCaption } from '@/ui/text/texts';
import { useStoredList } from '../../components/use-stored-list';

/** The e-mails that were sent to members of the selected group, the newest first. */
export default function EmailListContainer() {
  return <SelectedGroup loading={<EmailsSkeleton />}>{({ id }) => <Emails groupId={id} />}</SelectedGroup>;
}

function Emails({ groupId }: { groupId: number }) {
  const ask = useAsk();
  const emails = useAppSelector(({ entities }) => entities.group.emails);
  const lastPage = useAppSelector(({ entities }) => entities.group.emailsMetaData);
  const list = useStoredList(
    { groupId },
    {
      items: emails,
      lastPage,
      readFirst: (pages) => ask(getEmailsAction(groupId, 1, undefined, pages)),
      readNext: (page) => ask(getEmailsAction(groupId, page)),
    },
  );

  if (list.phase === 'loading' && list.items.length === 0) return <EmailsSkeleton />;
  return (
    <>
      {list.isGone ? null : (
        <RowFrame hideBottomBorder onPress={() => navigate('ComposeEmail')}>
          <TextBody>Send Email</TextBody>
          <Icon name="iconOutlinePrimaryAddcircular" />
        </RowFrame>
      )}
      <SettingsSeperator />
      <PagedList
        empty={
          <Notice text="You can send emails to everyone in your group, or only to a few select members.">
            <Icon color="gray6" name="mail" size={80} />
          </Notice>
        }
        list={list}
        onEndReachedThreshold={1}
        renderItem={(email) => <EmailItem email={email} />}
      />
    </>
  );
}

function EmailItem({ email }: { email: GroupEmailInfo }) {
  const { subject, from, to, onCreated } = email;
  const sent = useNow((now) => formatEmailSentTime(onCreated, now));
  return (
    <Pressable onPress={() => navigate('EmailDetail', { email })} role="button" style={[styles.ruled, styles.row]}>
      <View style={styles.texts}>
        <TextBody numberOfLines={1} weight={1}>
          {subject}
        </TextBody>
        <TextCaption numberOfLines={1} size={1}>{`From: ${from.name}`}</TextCaption>
        <TextCaption numberOfLines={1} size={1}>{`Recipients: ${to.length}`}</TextCaption>
      </View>
      <TextCaption size={1}>{sent}</TextCaption>
    </Pressable>
  );
}

const EmailsSkeleton = () => (
  <Skeleton aria-label="Loading" role="progressbar" style={styles.texts}>
    <Line margin={SectionMargin} marginBottom={18} marginTop={18} width={260} />
    <SettingsSeperator />
    {[1, 2, 3, 4, 5, 6, 7, 8, 9].map((row) => (
      <View key={row} style={styles.ruled}>
        {[273, 168, 84].map((width) => (
          <Line height={14} key={width} marginBottom={4} maxWidth="100%" width={width} />
        ))}
      </View>
    ))}
  </Skeleton>
);

const styles = StyleSheet.create({
  ruled: {
    minHeight: 78,
    marginHorizontal: SectionMargin,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray8,
  },
  row: { flexDirection: 'row', alignItems: 'baseline', gap: 12 },
  texts: { flex: 1 },
});
