/*
 * Lists the messaging channels that the user is a member of, lets one be picked, and sends the
 * shared event or group there from the header button. `usePageData` loads the channels, a press on
 * a row stores its id, and the debounced `send` builds the message from the route's parameters.
 * Only after a successful send does the screen close and the channel open.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { goBack } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { useAct } from '@/ui/form/use-act';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { FlatList } from '@/ui/lists/FlatList';
import { Page } from '@/ui/page/Page';
import { usePageData } from '@/ui/page/use-page-data';
import { TextHead } from '@/ui/text/texts';
import { profileOf } from '@/user/selectors';
import { otherUsers } from '../../components/channel-kinds';
import { openChannel } from '../../flows/channels';
import { chatClientOf } from '../../selectors';
import { ChannelItem } from './ChannelItem';
import { channelNameOf, shareMessageOf } from './sharing';
import { useDebounceFunc } from './use-debounce-func';

/**
 * Each press starts the wait again: presses at 0 and 100 ms lead to one call of `send`, at 400 ms.
 */
const SEND_AFTER_MS = 300;
/**
 * The list is asked for in a single request, since the screen has no step that loads a further
 * page.
 */
const EVERY_CHANNEL = { state: true, watch: true, limit: 99999 };

/** Sends an event or a group into one of the user's channels, and opens that channel. */
export default function SelectChatScreenContainer({ navigation, route }: ScreenProps<'SelectChat'>) {
  const client = useAppSelector(chatClientOf);
  const userId = useAppSelector(profileOf)?.id;
  const act = useAct();
  const [pickedId, setPickedId] = useState<string>();
  // A ref changes at once, without waiting for a render, so a second `send` during the request
  // sees it and returns.
  const isSending = useRef(false);
  const data = usePageData(client?.userID, async (id) =>
    client?.queryChannels({ type: 'messaging', members: { $in: [id] } }, { last_message_at: -1 }, EVERY_CHANNEL),
  );

  // `usePageData` is keyed by the user id, so it does not notice a new client for the same user.
  const { reload } = data;
  // Starting with the present client keeps the first run of the effect from loading the list a
  // second time.
  const lastClient = useRef(client);
  useEffect(() => {
    if (client && lastClient.current && client !== lastClient.current) void reload();
    lastClient.current = client;
  }, [client, reload]);

  async function send() {
    if (!client || !pickedId || isSending.current) return;
    isSending.current = true;
    const channel = client.channel('messaging', pickedId);
    const message = shareMessageOf(route.params);
    // A failed attempt stays in the channel. Retry that message, so that the card does not appear twice.
    const failed = channel.state.messages.find(({ status, text }) => status === 'failed' && text === message.text);
    // The flag stays set after a success, so a late press cannot send again; only a failure clears
    // it for another try. Going back comes first, so that the picker is closed before the channel
    // opens.
    if (await act(() => channel.sendMessage(failed ?? message))) {
      goBack();
      openChannel(channel);
    } else isSending.current = false;
  }
  // `send` is a new function on each render. The debounce calls the newest one, so a channel
  // picked during the wait is the one that receives the message.
  useHeaderButton(navigation, useDebounceFunc(send, SEND_AFTER_MS), { disabled: !pickedId });

  return (
    <Page data={data}>
      {(channels) => (
        <FlatList
          contentContainerStyle={styles.list}
          data={channels}
          extraData={pickedId}
          keyExtractor={({ id }) => id}
          ListEmptyComponent={
            <TextHead color="gray1" size={4} style={styles.empty} textAlign="center">
              You have no chats.
            </TextHead>
          }
          renderItem={({ item }) => (
            <ChannelItem
              name={channelNameOf(item, userId)}
              onPress={() => setPickedId(item.id)}
              others={otherUsers(item, userId)}
              photo={item.data.image}
              selected={item.id === pickedId}
            />
          )}
        />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: SectionMargin },
  empty: { marginTop: 40 },
});
