/*
 * Renders one screen in a real Redux store and navigation container for tests. The store has no
 * middleware, so a request that the screen dispatches starts no flow and is just collected. The
 * auth error is put in the store before the first render, so the screen finds it on opening. The
 * caller gets the collected actions, the store and a function that unmounts the page.
 */
import { NavigationContainer, type ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render } from '@testing-library/react';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';
import { combineReducers, legacy_createStore as createStore } from 'redux';
import { common } from '@/foundation/common/reducer';
import { navigationRef } from '@/foundation/navigation/router';
import type { RouteName } from '@/foundation/navigation/routes';
import type { Action } from '@/foundation/store/actions';
import { AUTH_ERROR, changeAuthError } from '../../actions';
import { auth } from '../../reducer';

const Stack = createNativeStackNavigator<ParamListBase>();
const Nothing = () => null;

interface OpenSettings {
  /** Left in the store by an earlier screen. */
  error?: string | null;
  /**
   * Names the screen may navigate to; they lead to an empty page.
   */
  routes?: RouteName[];
}

/** Shows a signed-out screen in a stack that knows some more routes. `sent` fills with what it asks of the flows. */
export function openScreen(Screen: ComponentType, { error = null, routes = [] }: OpenSettings = {}) {
  const sent: Action[] = [];
  // A reducer used as a recorder: its state stays null, as `combineReducers` rejects undefined,
  // and the action is noted on the way. Redux's own "@@" actions and AUTH_ERROR, such as the one
  // dispatched below, are left out, so `sent` starts empty.
  const record = (state = null, action: Action) => {
    if (!action.type.startsWith('@@') && action.type !== AUTH_ERROR) sent.push(action);
    return state;
  };
  const store = createStore(combineReducers({ auth, common, record }));
  store.dispatch(changeAuthError(error));
  const page = render(
    <Provider store={store}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator>
          <Stack.Screen component={Screen} name="Start" />
          {routes.map((name) => (
            <Stack.Screen component={Nothing} key={name} name={name} />
          ))}
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  return { sent, store, close: page.unmount };
}
