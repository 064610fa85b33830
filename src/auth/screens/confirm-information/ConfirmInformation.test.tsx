// @vitest-environment happy-dom

import { NavigationContainer, type ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { testServer } from '@server/testing/server';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { combineReducers, legacy_createStore as createStore } from 'redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { common } from '@/foundation/common/reducer';
import type { Action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { dispatchPostProfileRequest, POST_PROFILE_REQUEST } from '@/user/actions';
import { auth } from '../../reducer';
import type { ConfirmInformationParams } from '../../routes';
import ConfirmInformation from './ConfirmInformation';

vi.mock('@/platform/location', () => ({ getPosition: async () => ({ latitude: 34.05, longitude: -118.24 }) }));

const Stack = createNativeStackNavigator<ParamListBase>();
let sent: Action[];

function open(initialParams: ConfirmInformationParams) {
  sent = [];
  const record = (state = null, action: Action) => {
    if (action.type === POST_PROFILE_REQUEST) sent.push(action);
    return state;
  };
  render(
    <Provider store={createStore(combineReducers({ auth, common, record }))}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen component={ConfirmInformation} initialParams={initialParams} name="ConfirmInformation" />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
}

const type = (field: string, value: string) => fireEvent.change(screen.getByLabelText(field), { target: { value } });
const confirm = () => screen.getByRole('button', { name: 'Confirm' });
const isOff = () => confirm().getAttribute('aria-disabled') === 'true';

beforeEach(() => testServer.reset());
afterEach(cleanup);

test('sends tidy names and the town where the device is', async () => {
  open({ firstName: 'ana  maria', email: 'ana@quorvel.test' });
  type('Last Name', ' élan de souza ');
  await screen.findByText('Los Angeles, CA, USA');
  fireEvent.click(confirm());
  expect(sent).toEqual([
    dispatchPostProfileRequest({
      email: 'ana@quorvel.test',
      firstName: 'Ana Maria',
      lastName: 'élan De Souza',
      locations: [expect.objectContaining({ city: 'Los Angeles', locationType: 0 })],
    }),
  ]);
});

test('keeps the place that the user chose when the device answers late', async () => {
  const late = testServer.holdAnswer('latlng');
  open({ firstName: 'Ana', lastName: 'Lane', email: 'ana@quorvel.test' });
  await late.reached;
  fireEvent.click(screen.getByText('Set Location'));
  fireEvent.click(await screen.findByText('Los Angeles, CA'));
  await screen.findByLabelText('Your location: Los Angeles, CA');
  late.release();
  await act(allHeard);
  expect(testServer.calls('place_id')[0]?.status).toBe(200);
  expect(screen.getByLabelText('Your location: Los Angeles, CA')).toBeTruthy();
});

test.each([
  ['Anne-Marie', 'ana@quorvel.test', true],
  ['  ', 'ana@quorvel.test', true],
  ['Ana', '', true],
  ['Ana 2', 'ana@quorvel.test', false],
  ['Ana', 'ana@quorvel', false],
])('with the name "%s" and the address "%s" the button is off: %s', (firstName, email, off) => {
  open({ firstName, email, lastName: 'Lane' });
  expect(isOff()).toBe(off);
});

test('refuses a malformed address until it is corrected', async () => {
  open({ firstName: 'Ana', lastName: 'Lane', emailDisabled: true });
  await screen.findByText('Los Angeles, CA, USA');
  type('Email Address', 'ana@quorvel');
  fireEvent.click(confirm());
  expect(screen.getByText('Invalid email or password.')).toBeTruthy();
  expect(sent).toEqual([]);
  type('Email Address', 'ana@quorvel.test');
  expect(screen.queryByText('Invalid email or password.')).toBeNull();
});
