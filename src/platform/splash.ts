import * as SplashScreen from 'expo-splash-screen';
import { system } from './system';

/** Keeps the launch picture up until `hideLaunchScreen`. Called once, when the app loads. */
export function keepLaunchScreen(): void {
  if (system !== 'other') SplashScreen.preventAutoHideAsync().catch(() => {});
}

export function hideLaunchScreen(): void {
  if (system !== 'other') SplashScreen.hideAsync().catch(() => {});
}
