import { createAppStore } from './store';

/** The app's one store. Loading this module starts the app's flows, so only the root component does. */
export const rootStore = createAppStore().store;
