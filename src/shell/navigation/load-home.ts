import type { ScreenLoad } from '@/foundation/navigation/screens';
import { loadScreen } from './LazyScreen';
import { screensOf } from './stack';

/** Preloads the home screen's code, so that it renders as soon as the tabs do. */
export async function loadHome(): Promise<void> {
  const load = screensOf('home').find(({ name }) => name === 'HomeScreen')?.load as ScreenLoad | undefined;
  if (typeof load === 'function') await loadScreen(load);
}
