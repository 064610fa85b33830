import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { UPDATE_USER_NOTIFICATION_REQUEST } from '@/foundation/common/actions';
import { GutterWidth, SectionMargin } from '@/foundation/grid';
import { navigate } from '@/foundation/navigation/service';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { Icon } from '@/ui/icons/Icon';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TopSpace } from '@/ui/layout/TopSpace';
import { InboxSkeleton } from '@/ui/loading/skeletons';
import { TextHead } from '@/ui/text/texts';
import { profileOf } from '@/user/selectors';
import type { ChatChannel, ChatChannelFilter, ChatChannelOptions, ChatChannelSort } from '../../client/chat-client';
import { ConnectionBanner } from '../../components/ConnectionBanner';
import { ChannelList } from '../../components/channel-list/ChannelList';
import { Chat, useChatContext } from '../../kit/Chat';
import { useOnline } from '../../kit/use-channel-events';
import { chatClientOf } from '../../selectors';

const SORT: ChatChannelSort = { last_message_at: -1 };
const OPTIONS: ChatChannelOptions = { state: true, watch: true, limit: 30 };
const SKELETON_ROWS = Array.from({ length: 15 }, (_, row) => row);

const Loader = () => (
  <View>
    {SKELETON_ROWS.map((row) => (
      <InboxSkeleton key={row} />
    ))}
  </View>
);

function ChatHeader({ photo }: { photo?: string | null }) {
  return (
    <View style={styles.header}>
      <Pressable
        accessibilityLabel="Settings"
        accessibilityRole="button"
        hitSlop={8}
        onPress={() => navigate('Settings')}
      >
        <ImageWrapper borderRadius={16} height={32} photoUrl={photo} type="avatar" width={32} />
      </Pressable>
      <TextHead accessibilityRole="header" size={1} style={styles.title}>
        Chat
      </TextHead>
      <Pressable
        accessibilityLabel="Create Chat"
        accessibilityRole="button"
        onPress={() => navigate('CreateChannelChooseGroup')}
        style={styles.plus}
      >
        <Icon name="plus" size={20} />
      </Pressable>
    </View>
  );
}

function Outage() {
  const { client } = useChatContext();
  return useOnline(client) ? null : <ConnectionBanner isRow />;
}

/** The first page of the chat tab: the user's channels. */
export default function Inbox() {
  const dispatch = useAppDispatch();
  const client = useAppSelector(chatClientOf);
  const hasFailed = useAppSelector(({ chat }) => chat.chatInitialized && !chat.chatClient);
  const profile = useAppSelector(profileOf);
  const isAuthenticated = useAppSelector(({ auth }) => auth.isAuthenticated);
  const forceRefresh = useAppSelector(({ common }) => common.forceRefresh);
  const hydrate = useAppSelector(({ common }) => common.hydrate);
  const isFocused = useIsFocused();

  useEffect(() => {
    if (isFocused && !isAuthenticated) navigate('SignIn');
  }, [isFocused, isAuthenticated]);
  const wasFocused = useRef(isFocused);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the count is read again whenever the app reloads its data.
  useEffect(() => {
    const hasLostFocus = wasFocused.current && !isFocused;
    wasFocused.current = isFocused;
    if (isAuthenticated && !hasLostFocus) dispatch(action(UPDATE_USER_NOTIFICATION_REQUEST));
  }, [dispatch, isFocused, isAuthenticated, forceRefresh, hydrate]);

  const userId = profile?.id;
  const filters = useMemo<ChatChannelFilter>(
    () => (userId === undefined ? { type: 'messaging' } : { type: 'messaging', members: { $in: [String(userId)] } }),
    [userId],
  );
  const onSelect = useCallback(
    (channel: ChatChannel) =>
      navigate('Channel', { channel, unreadCount: (client?.user.total_unread_count ?? 0) - channel.countUnread() }),
    [client],
  );

  return (
    <View style={styles.screen}>
      <TopSpace />
      {client ? (
        <Chat client={client}>
          <ChatHeader photo={profile?.photo} />
          <Outage />
          <View style={styles.list}>
            <ChannelList
              filters={filters}
              LoadingIndicator={Loader}
              onSelect={onSelect}
              options={OPTIONS}
              refresh={isFocused}
              resync={forceRefresh}
              sort={SORT}
            />
          </View>
        </Chat>
      ) : (
        <>
          {hasFailed ? <ConnectionBanner isRow /> : null}
          <Loader />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: ColorSet.white },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: SectionMargin,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray7,
  },
  title: { flex: 1, marginLeft: 12 },
  plus: { width: 100, height: 56, alignItems: 'flex-end', justifyContent: 'center' },
  list: { flex: 1, paddingHorizontal: GutterWidth },
});
