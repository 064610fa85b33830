import { fireEvent, screen } from '@testing-library/react-native/pure';
import { channelOf } from '../chat';
import type { RouteCases } from '../route-case';
import { press, sees, type } from '../steps';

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
