// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore as createStore } from 'redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DEFAULT_PLACE_DATA } from '@/foundation/places/place';
import type { GeocodeInfo } from '@/foundation/places/search';
import { handleAlert } from '@/foundation/reporting/alert';
import { LocationSelector } from './LocationSelector';

/**
 * Vitest lifts `vi.mock` above the imports, so what its factories use has to be lifted as well.
 * The mocks read `isAllowed` on each call, so a test can change the permission midway.
 */
const position = vi.hoisted(() => ({ isAllowed: true }));
const search = vi.hoisted(() => ({
  searchByCity: vi.fn(),
  searchByZipcodeOnlyUS: vi.fn(),
  searchByPlaceId: vi.fn(),
  searchByGeocodeForLocation: vi.fn(),
}));
// Replaces the four requests and keeps the rest of the module real.
vi.mock('@/foundation/places/search', async (original) => ({ ...(await original<object>()), ...search }));
vi.mock('@/foundation/reporting/alert', () => ({ handleAlert: vi.fn() }));
vi.mock('@/platform/location', () => ({
  askForLocation: async () => position.isAllowed,
  getPosition: async () => {
    if (!position.isAllowed) throw new Error('refused');
    return { latitude: 30.3, longitude: -97.7 };
  },
}));

/**
 * Answers after `ms` on the fake clock, so the promise stays pending until a test moves the time
 * on with `pass`.
 */
const after = <Value,>(ms: number, value: Value) =>
  new Promise<Value>((resolve) => setTimeout(() => resolve(value), ms));
const town = (name: string) => ({ place_id: name, description: `${name}, TX, USA` });
const austin: GeocodeInfo = {
  postal_code: null,
  country: 'United States',
  administrative_area_level_1: 'Texas',
  administrative_area_level_2: 'Travis County',
  locality: 'Austin',
  sublocality: null,
  formatted_address: 'Austin, TX, USA',
  lat: 30.3,
  lng: -97.7,
};
/**
 * The state never changes; it says that the network is there.
 */
const store = createStore(() => ({ common: { isInternetReachable: true } }));
const getLocation = vi.fn();

/**
 * Moves the fake clock and lets promises settle inside `act`, so React has rendered the results
 * afterwards. Even `pass(0)` is useful: it settles answers that need no timer.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
const press = (name: string) => fireEvent.click(screen.getByText(name));
/**
 * Replaces the whole text, then waits long enough for the search to have started.
 */
const type = async (text: string) => {
  fireEvent.change(screen.getByPlaceholderText(/zip code/), { target: { value: text } });
  await pass(500);
};

/**
 * Owns the visibility as a real screen would. The button's text lets tests see whether the
 * selector asked to be closed.
 */
function Owner() {
  const [isVisible, setVisible] = useState(false);
  return (
    <Provider store={store}>
      <button onClick={() => setVisible(true)} type="button">
        {isVisible ? 'opened' : 'closed'}
      </button>
      <LocationSelector close={() => setVisible(false)} getLocation={getLocation} isVisible={isVisible} />
    </Provider>
  );
}

async function open() {
  render(<Owner />);
  press('closed');
  await pass(1000);
}

// `clearAllMocks` forgets calls but keeps implementations, so the defaults and the permission are
// set again before each test.
beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  position.isAllowed = true;
  search.searchByGeocodeForLocation.mockImplementation(() => after(10, [town('Austin')]));
  search.searchByPlaceId.mockImplementation(() => after(10, austin));
});
// Unmounts while the clock is still fake, and only then brings back the real one.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test('a slow answer to an older text does not replace the newest one', async () => {
  // 'San' takes 2000 ms and 'Waco' 10 ms. 'Waco' is typed 500 ms after 'San', so the older answer
  // arrives last, within the 3000 ms that pass before the checks.
  search.searchByCity.mockImplementation((text: string) => after(text === 'San' ? 2000 : 10, [town(text)]));
  await open();
  await type('San');
  await type('Waco');
  await pass(3000);
  expect(screen.getByText('Waco, TX')).toBeTruthy();
  expect(screen.queryByText('San, TX')).toBeNull();
});

test('digits search zip codes; a failed search says so and can be repeated', async () => {
  // The first call fails and later ones find nothing, so the message after "Try again" can only
  // come from a second request.
  search.searchByZipcodeOnlyUS.mockRejectedValueOnce(new Error('offline')).mockResolvedValue([]);
  await open();
  await type('78701');
  expect(handleAlert).toHaveBeenCalledWith('Network Error', expect.anything(), expect.anything());
  press('Try again');
  await pass(0);
  expect(screen.getByText('No result found.')).toBeTruthy();
  // Digits of another script have to reach the search as ASCII digits, and must not be taken for
  // the name of a city.
  await type('۷۸۷۰۲');
  expect(search.searchByZipcodeOnlyUS).toHaveBeenLastCalledWith('78702');
  expect(search.searchByCity).not.toHaveBeenCalled();
});

test('the town where the device is can be chosen', async () => {
  await open();
  expect(screen.getByText('Austin, TX, USA')).toBeTruthy();
  press('Current Location');
  await pass(10);
  // `placeId` comes from the suggestion for the position, the other fields from the details looked
  // up by that id.
  expect(getLocation).toHaveBeenCalledExactlyOnceWith({
    country: 'United States',
    address: 'Austin, TX, USA',
    latitude: 30.3,
    longitude: -97.7,
    zipcode: null,
    state: 'Texas',
    county: 'Travis County',
    city: 'Austin',
    placeId: 'Austin',
  });
  expect(screen.getByText('closed')).toBeTruthy();
});

test('without permission the user is sent to the settings, and finds the town on coming back', async () => {
  position.isAllowed = false;
  await open();
  press('Current Location');
  await pass(300);
  expect(screen.getByText(/Please allow QUORVEL/)).toBeTruthy();
  press('Settings');
  position.isAllowed = true;
  // Stands for the return from the settings: the selector has to ask again by itself, without
  // another press.
  document.dispatchEvent(new Event('visibilitychange'));
  await pass(1000);
  expect(screen.queryByText(/Please allow QUORVEL/)).toBeNull();
  expect(screen.getByText('Austin, TX, USA')).toBeTruthy();
});

test('a place that cannot be found keeps the selector open; leaving it delivers nothing', async () => {
  // Fails once only. The second press below gets the default answer after 10 ms.
  search.searchByPlaceId.mockRejectedValueOnce(new Error('no country'));
  await open();
  press('Current Location');
  await pass(10);
  expect(handleAlert).toHaveBeenCalledWith('Error', 'Please try again', [{ text: 'OK' }]);
  expect(screen.getByText('opened')).toBeTruthy();

  press('Current Location');
  expect(screen.getByLabelText('Loading')).toBeTruthy();
  // Leaves before those 10 ms are over. The answer falls due during the next pause, so a late
  // delivery would be caught.
  fireEvent.click(screen.getByLabelText('Back'));
  await pass(1000);
  expect(getLocation).not.toHaveBeenCalled();

  press('closed');
  await pass(300);
  // After the cancelled request, the selector must still open and deliver a choice exactly once.
  press('Los Angeles, CA');
  expect(getLocation).toHaveBeenCalledExactlyOnceWith(DEFAULT_PLACE_DATA);
});
