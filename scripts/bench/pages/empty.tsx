import '@expo/metro-runtime';
import { registerRootComponent } from 'expo';
import { Text } from 'react-native';

/** What the app's start is measured against: the same tools, and nothing but one text. */
registerRootComponent(() => <Text testID="ready">Ready</Text>);
