import { KICKERS } from '@server/world/groups';
import { fireEvent, screen, waitFor } from '@testing-library/react-native/pure';
import { chatClientOf } from '@/chat/selectors';
import type { Phone, RouteCases } from '../route-case';
import { PATIENCE, press, sees, type } from '../steps';

const channelOf = ({ state }: Phone) =>
  waitFor(() => {
    const client = chatClientOf(state());
    if (!client) throw new Error('The chat is not connected.');
    return client.channel('messaging', `group-${KICKERS}`);
  }, PATIENCE);

export const cases: RouteCases = {
  Channel: {
    params: async (phone) => ({ channel: await channelOf(phone) }),
    shows: 'Water polo it is.',
    after: async () => {
      fireEvent(screen.getByText('Water polo it is.'), 'longPress');
      await press('Reply');
      await press('Attach');
      await press('Photo Library');
      await sees('Remove photo 1');
      await type('Write a message', 'Bring a towel');
      await press('Commands');
      await sees('Find a picture for a word');
      await press('Show the photo');
      await sees('Close photo');
    },
  },
};
