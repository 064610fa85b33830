import { useEffect, useMemo, useState } from 'react';
import { View } from 'react-native';
import type { HeaderSaveParams } from '@/foundation/navigation/screens';
import { action } from '@/foundation/store/actions';
import { useAppDispatch } from '@/foundation/store/hooks';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import type { Sample } from '@/ui/gallery/sample';
import { CONNECT_CHATSERVER_SUCCESS } from './actions';
import { CommandsItem } from './components/CommandsItem';
import { EmptyStateIndicator, LoadingErrorIndicator, LoadingIndicator } from './components/channel-list/indicators';
import { ChannelScreen } from './legacy/ChannelScreen';
import { CustomChatInput } from './legacy/CustomChatInput';
import { EventIndicator } from './legacy/EventIndicator';
import { sampleChannel, sampleClient } from './legacy/sample-chat';
import { MentionsItem } from './legacy/suggestions';

const route = { params: { channel: sampleChannel } };

/** The button stands in for the three dots of the screen's header. */
function LegacyChannel() {
  const dispatch = useAppDispatch();
  const [header, setHeader] = useState<HeaderSaveParams>({});
  const navigation = useMemo(
    () => ({ setParams: (params: object) => setHeader((before) => ({ ...before, ...params })) }),
    [],
  );
  useEffect(() => {
    dispatch(action(CONNECT_CHATSERVER_SUCCESS, { chatClient: sampleClient }));
  }, [dispatch]);
  return (
    <View style={{ height: 720, gap: 8 }}>
      <PrimaryButton onPress={() => header.save?.()} size="large" text="Channel menu" />
      <ChannelScreen navigation={navigation} route={route} />
    </View>
  );
}

export const samples: Sample[] = [
  { title: 'ChannelScreen', draw: () => <LegacyChannel /> },
  {
    title: 'CustomChatInput',
    draw: () => <CustomChatInput channel={sampleChannel} sendMessage={sampleChannel.sendMessage} />,
  },
  { title: 'EventIndicator', draw: () => <EventIndicator event={{ type: 'member.added', user: sampleClient.user }} /> },
  {
    title: 'MentionsItem, CommandsItem',
    draw: () => (
      <View style={{ paddingHorizontal: 24 }}>
        <MentionsItem item={sampleClient.user} />
        <CommandsItem item={{ name: 'giphy', args: '[text]', description: 'Find a picture for a word' }} />
      </View>
    ),
  },
  {
    title: 'LoadingIndicator, LoadingErrorIndicator, EmptyStateIndicator',
    draw: () => (
      <View style={{ height: 160, paddingHorizontal: 24 }}>
        <LoadingIndicator listType="channel" />
        <LoadingErrorIndicator listType="message" />
        <EmptyStateIndicator />
      </View>
    ),
  },
];
