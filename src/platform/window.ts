import { Dimensions } from 'react-native';

const { width, height } = Dimensions.get('window');

/** The app window's size, read once when the app loads. */
export const appWindow = { width, height };
