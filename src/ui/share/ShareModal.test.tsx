// @vitest-environment happy-dom

import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { copyText } from '@/platform/clipboard';
import { shareText } from '@/platform/share';
import { ShareModal } from './ShareModal';
import { shareLinks } from './share-links';

// In an environment called "test", animations would jump to their end.
vi.hoisted(() => vi.stubEnv('NODE_ENV', 'development'));
vi.mock('@/platform/share');
vi.mock('@/platform/clipboard');
vi.useFakeTimers();
afterEach(cleanup);
beforeEach(() => void vi.clearAllMocks());

const store = createStore((state: object = {}) => state);
const dispatch = vi.spyOn(store, 'dispatch');

function Screen() {
  const [visible, setVisible] = useState(true);
  return (
    <Provider store={store}>
      <ShareModal link="https://a.test/1" message="Hey" setShowShareModal={setVisible} showShareModal={visible} />
    </Provider>
  );
}

test('"More" opens the share sheet once the chooser has gone', async () => {
  render(<Screen />);
  fireEvent.click(screen.getByText('More'));
  await act(() => vi.advanceTimersByTimeAsync(150));
  expect(shareText).not.toHaveBeenCalled();
  await act(() => vi.advanceTimersByTimeAsync(100));
  expect(screen.queryByText('More')).toBeNull();
  expect(shareText).toHaveBeenCalledExactlyOnceWith('Hey');
});

test('"Copy Link" copies the link, says so without an unread notification, and opens no share sheet', async () => {
  render(<Screen />);
  fireEvent.click(screen.getByText('Copy Link'));
  await act(() => vi.advanceTimersByTimeAsync(1000));
  expect(copyText).toHaveBeenCalledWith('https://a.test/1');
  const data = expect.objectContaining({ message: 'URL copied to clipboard.', notificationCode: '0' });
  expect(dispatch).toHaveBeenCalledExactlyOnceWith({ type: 'TRIGGER_NOTIFICATION', data });
  expect(shareText).not.toHaveBeenCalled();
});

test.each([
  [{}, 'sms:&body=A%26B', 'mailto:?subject=QUORVEL&body=A%26B'],
  [{ sms: 'Short', email: 'Long', emailSubject: 'Hi' }, 'sms:&body=Short', 'mailto:?subject=Hi&body=Long'],
])('the message stands in for the texts that %o leaves out', (texts, sms, mail) => {
  expect(shareLinks({ message: 'A&B', ...texts })).toEqual({ sms, mail });
});
