import { expect, jest, test } from '@jest/globals';
import { AndroidImportance, setNotificationChannelAsync } from 'expo-notifications';
import { pushMessages } from '@/platform/push-messages';
import firebase from '../../firebase.json';

jest.mock('expo-notifications', () => ({
  AndroidImportance: { HIGH: 6 },
  setNotificationChannelAsync: jest.fn(),
}));

test('messages have a channel that pops up, also on an Android that never asks for the permission', async () => {
  expect(await pushMessages.getToken()).toBe('this-phone');
  const channel = [
    firebase['react-native'].messaging_android_notification_channel_id,
    { name: 'Messages', importance: AndroidImportance.HIGH },
  ];
  expect(jest.mocked(setNotificationChannelAsync).mock.calls).toEqual(
    process.env.EXPO_OS === 'android' ? [channel] : [],
  );
});
