import { listen } from './server';

/** Runs before every test file: the app's settings, which are read when they are first imported, then lead to its own server. */
process.env.EXPO_PUBLIC_API_URL = await listen();
