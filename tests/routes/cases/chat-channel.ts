/*
 * Opens a channel that is looked up through the running app, then composes one message with a
 * reply, a photo, text and the command list.
 */
import { channelOf } from '../chat';
import type { RouteCases } from '../route-case';
import { longPress, press, sees, type } from '../steps';

export const cases: RouteCases = {
  Channel: {
    params: async (app) => ({ channel: await channelOf(app) }),
    shows: 'Water polo it is.',
    after: async () => {
      await longPress('Water polo it is.');
      await press('Reply');
      await press('Attach');
      // In the browser, the spec answers the file chooser with the app's icon.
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
