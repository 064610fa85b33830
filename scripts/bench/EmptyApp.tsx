import '@expo/metro-runtime';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { configureStore, Tuple } from '@reduxjs/toolkit';
import { registerRootComponent } from 'expo';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import createSagaMiddleware from 'redux-saga';

/** What the app's start is measured against: the same tools around a single screen with one text. */
const flows = createSagaMiddleware();
const store = configureStore({ reducer: (state = {}) => state, middleware: () => new Tuple(flows) });
flows.run(function* () {});

const Stack = createNativeStackNavigator();
const Screen = () => <Text testID="ready">Ready</Text>;

registerRootComponent(() => (
  <Provider store={store}>
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen component={Screen} name="Screen" />
      </Stack.Navigator>
    </NavigationContainer>
  </Provider>
));
