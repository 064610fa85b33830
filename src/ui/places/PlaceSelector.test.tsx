// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { beforeEach, expect, test, vi } from 'vitest';
import { DEFAULT_PLACE_DATA } from '@/foundation/places/place';
import { PLACE_SEARCH_KEY } from '@/foundation/storage/keys';
import { getRecentPlaceSearches, updateRecentPlaceSearches } from '@/foundation/storage/recent-places';
import { allHeard } from '@/foundation/testing/under-way';
import { openAppAs, press, resetTestData, sees, seesNo, show, type } from '@/shell/testing/open-app';
import { PlaceSelector } from './PlaceSelector';

const FIELD = 'Enter the event location';
/**
 * The name serves as the id too, which is why 'Lot 3' is expected twice when that entry is chosen.
 */
const remember = (name: string) => updateRecentPlaceSearches(DEFAULT_PLACE_DATA, name, name);
const remembered = async () => (await getRecentPlaceSearches()).map(({ placeName }) => placeName);

async function openSelector() {
  // `close` is a mock and `isVisible` stays true, so the selector remains on screen after a choice
  // and can still be examined.
  const answers = { getPlace: vi.fn(), close: vi.fn() };
  await openAppAs('organiser');
  await show(<PlaceSelector {...answers} isVisible />);
  return answers;
}

beforeEach(resetTestData);

test('a venue that was found is handed over and remembered, unless it cannot be looked up', async () => {
  const { getPlace, close } = await openSelector();
  await type(FIELD, 'Elysian');
  // Makes the lookup after the tap fail, not the search before it: the found venue stays listed
  // and can be pressed again once the alert is dismissed.
  testServer.fail(/geocode/);
  await press(/^Elysian Park/);
  await press('OK');
  expect(close).not.toHaveBeenCalled();

  await press(/^Elysian Park/);
  await allHeard();
  const place = expect.objectContaining({ city: 'Los Angeles', zipcode: '90012' });
  expect(getPlace).toHaveBeenCalledExactlyOnceWith(place, 'Elysian Park', expect.any(String));
  expect(close).toHaveBeenCalledOnce();
  expect(await remembered()).toEqual(['Elysian Park']);
});

test('the four newest venues are offered while nothing is typed, and choosing one leaves their order', async () => {
  // Remembering 'Lot 2' again moves it to the front instead of adding a sixth entry: 2, 5, 4, 3,
  // 1. 'Lot 1' is fifth, so it is stored but not offered.
  for (const name of ['Lot 1', 'Lot 2', 'Lot 3', 'Lot 4', 'Lot 5', 'Lot 2']) await remember(name);
  const { getPlace } = await openSelector();
  // Has no secondary text, so `searchVenues` filters it out and the answer counts as empty.
  const country = { place_id: 'no', structured_formatting: { main_text: 'Norway' } };
  testServer.answer(/autocomplete/, { predictions: [country] });
  await type(FIELD, 'Norway');
  await sees('No places found');

  await type(FIELD, '');
  await press(/^Lot 3/);
  await seesNo('Lot 1');
  expect(getPlace).toHaveBeenCalledExactlyOnceWith(DEFAULT_PLACE_DATA, 'Lot 3', 'Lot 3');
  expect(await remembered()).toEqual(['Lot 2', 'Lot 5', 'Lot 4', 'Lot 3', 'Lot 1']);
});

// In turn: JSON that breaks off, an object in place of a list, an entry that is null, and an entry
// with nothing but an id.
test.each(['{"cut', '{}', '[null]', '[{"placeId":"1"}]'])('the damaged list %s is replaced', async (stored) => {
  localStorage.setItem(PLACE_SEARCH_KEY, stored);
  await remember('Lot 1');
  expect(await remembered()).toEqual(['Lot 1']);
});
