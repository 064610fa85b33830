import { expect, jest, test } from '@jest/globals';
import { act, render, screen, waitFor } from '@testing-library/react-native/pure';
import { Linking } from 'react-native';
import { navigate } from '@/foundation/navigation/service';
import { getWebURL } from '@/foundation/settings';
import { App } from '@/shell/App';
import { takeFaults } from './faults';
import { PATIENCE, press, sees, type } from './steps';

test('starts from its root component, signs in, and uploads a photo once the sheet that offers it has gone', async () => {
  render(<App />);
  await press('Login');
  // The keyboard adds a blank when it completes an address.
  await type('Email', 'organiser@quorvel.test ');
  await type('Password', 'quorvel1');
  await press('Log in');
  await sees('Events', 'HomeScreen');
  expect(takeFaults()).toEqual([]);

  await act(async () => navigate('EditProfile'));
  const photo = () => screen.getByLabelText('Change photo').findByProps({ contentFit: 'cover' }).props.source;
  await press('Change photo');
  const before = photo();
  const blocksSwipe = () => screen.root.findAllByProps({ preventNativeDismiss: true }).length > 0;
  expect(blocksSwipe()).toBe(false);
  await press('Choose from Library');
  await waitFor(() => expect(photo()).not.toEqual(before), PATIENCE);
  // The back swipe of iOS would throw the new photo away before the app could ask.
  expect(blocksSwipe()).toBe(true);
  expect(takeFaults()).toEqual([]);
  screen.unmount();

  // The next start comes from a link.
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValueOnce(`${getWebURL()}/events/202`);
  render(<App />);
  await sees('7-a-side', 'EventPage');
  screen.unmount();
});
