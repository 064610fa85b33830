// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { Routes } from '@/foundation/navigation/routes';
import { allHeard } from '@/foundation/testing/under-way';
import { isEnabled, open, openAppAs, press, resetTestData, sees, standsOn, type } from '@/shell/testing/open-app';
import { dispatchPostProfileRequest, POST_PROFILE_REQUEST } from '@/user/actions';

// Nobody has asked yet whether the app may know the position, and it is refused until somebody does.
const device = vi.hoisted(() => ({ isAllowed: false }));
vi.mock('@/platform/location', () => ({
  askForLocation: async () => {
    device.isAllowed = true;
    return true;
  },
  getPosition: async () => {
    if (!device.isAllowed) throw new Error('Not authorized');
    return { latitude: 34.05, longitude: -118.24 };
  },
}));

/** Gives the profiles that the screen has sent. */
async function openForm(params: Routes['ConfirmInformation']) {
  const { sent } = await openAppAs(null);
  await open('ConfirmInformation', params);
  return () => sent(POST_PROFILE_REQUEST);
}

beforeEach(() => {
  device.isAllowed = false;
  return resetTestData();
});

test('sends tidy names and the town where the device is', async () => {
  const sent = await openForm({ firstName: 'ana  maria', email: 'ana@quorvel.test' });
  await type('Last Name', ' élan de souza ');
  await sees('Los Angeles, CA, USA');
  await press('Confirm');
  expect(sent()).toEqual([
    dispatchPostProfileRequest({
      email: 'ana@quorvel.test',
      firstName: 'Ana Maria',
      lastName: 'élan De Souza',
      locations: [expect.objectContaining({ city: 'Los Angeles', locationType: 0 })],
    }),
  ]);
});

test('finds the town although an answer of the place service is lost', async () => {
  testServer.loseAnswer('latlng');
  await openForm({ firstName: 'Ana', lastName: 'Lane', email: 'ana@quorvel.test' });
  await sees('Los Angeles, CA, USA');
});

test('keeps the place that the user chose when the device answers late', async () => {
  const late = testServer.holdAnswer('latlng');
  await openForm({ firstName: 'Ana', lastName: 'Lane', email: 'ana@quorvel.test' });
  await late.reached;
  await press('Set Location');
  await press(await sees('Los Angeles, CA'));
  await screen.findByLabelText('Your location: Los Angeles, CA');
  late.release();
  await allHeard();
  expect(testServer.calls('place_id')[0]?.status).toBe(200);
  expect(screen.getByLabelText('Your location: Los Angeles, CA')).toBeTruthy();
});

test.each([
  ['Ana, Lee', 'ana@quorvel.test', true],
  ['  ', 'ana@quorvel.test', true],
  ['Ana', '', true],
  ['Anne-Marie', 'ana@quorvel.test', false],
  ['Ana', 'ana@quorvel', false],
])('with the name "%s" and the address "%s" the button is off: %s', async (firstName, email, off) => {
  await openForm({ firstName, email, lastName: 'Lane' });
  expect(isEnabled('Confirm')).toBe(!off);
});

test('"Confirm" asks for the place that is missing', async () => {
  testServer.fail('latlng');
  const sent = await openForm({ firstName: 'Ana', lastName: 'Lane', email: 'ana@quorvel.test' });
  await press('Confirm');
  await press(await sees('Los Angeles, CA'));
  expect(sent()).toEqual([]);
  await press('Confirm');
  expect(sent()).toMatchObject([{ payload: { profile: { locations: [{ city: 'Los Angeles' }] } } }]);
});

test('refuses a malformed address until it is corrected', async () => {
  const sent = await openForm({ firstName: 'Ana', lastName: 'Lane', emailDisabled: true });
  await sees('Los Angeles, CA, USA');
  await type('Email Address', 'ana@quorvel');
  await press('Confirm');
  expect(screen.getByText('Invalid email or password.')).toBeTruthy();
  expect(sent()).toEqual([]);
  await type('Email Address', 'ana@quorvel.test');
  expect(screen.queryByText('Invalid email or password.')).toBeNull();
});

const pressPhonesBack = async () =>
  void window.dispatchEvent(new PopStateEvent('popstate', { state: 'quorvel-lower' }));

test.each([
  ["the header's", () => press('Back')],
  ["the phone's own", pressPhonesBack],
])('what was typed is thrown away by %s Back, and its user signed out, only after a question', async (_, goBack) => {
  const { sent } = await openAppAs(null);
  await open('SignIn');
  await open('ConfirmInformation', { firstName: 'Ana', emailDisabled: true });
  await type('Last Name', 'Lane');
  await goBack();
  await sees('Discard this draft?');
  await press('Cancel');
  await allHeard();
  expect(sent('SIGN_OUT_REQUEST')).toEqual([]);
  await standsOn('ConfirmInformation');

  await goBack();
  await press('Discard');
  await standsOn('SignIn');
  expect(sent('SIGN_OUT_REQUEST')).toHaveLength(1);
});
