import { type Outcome, run } from './run';

/** Builds the app's bundle for one system. */
export const exportApp = (system: 'web' | 'android' | 'ios', folder: string): Promise<Outcome> =>
  // CI=1 keeps the builder from asking questions and from watching files.
  run(`expo export --platform ${system} --output-dir ${folder}`, { env: { CI: '1' } });
