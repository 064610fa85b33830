/**
 * Runs in the browser: the unchanged app, plus the `window.routeCases` API that `tests/routes.spec.ts` opens routes
 * with.
 */
import { CommonActions } from '@react-navigation/native';
import type { World } from '@server/world/world';
import { navigationRef } from '@/foundation/navigation/router';
import { setUserExpandedShown } from '@/foundation/storage/hints';
import { recordedReports } from '@/platform/error-reports.web';
import { rootStore } from '@/shell/root-store';
import { openingsOf, pathTo, prepare } from '../openings';
import type { RouteCases, RunningApp } from '../route-case';
import { sees, waitFor } from '../steps';
import { allHeard } from './calls';

export { App } from '@/shell/App';

declare const require: { context: (folder: string) => (file: string) => { cases: RouteCases } };

// Otherwise the home screen would open its announcement over the route under test.
void setUserExpandedShown();

/** A case looks the same in each of its stacks, and only phones have navigators that differ: one stack is enough here. */
const openingsIn = (file: string) =>
  openingsOf(require.context('../cases')(`./${file}`).cases).filter(
    (opening, index, all) => opening.given !== all[index - 1]?.given,
  );

let runAfter: (() => unknown) | undefined;

const routeCases = {
  list: (file: string) => openingsIn(file).map(({ title, person }) => ({ title, person })),

  async open(file: string, title: string, world: World) {
    const opening = openingsIn(file).find((known) => known.title === title);
    if (!opening) throw new Error(`${file} has no case "${title}".`);
    const app: RunningApp = {
      world,
      state: rootStore.getState,
      dispatch: (action) => Promise.resolve(rootStore.dispatch(action)).then(allHeard),
    };
    await waitFor(() => {
      if (!navigationRef.isReady()) throw new Error('The app has not started.');
    });
    await allHeard();
    const { params, words } = await prepare(opening, app);
    // On top of its stack's first screen, so that it has its way back.
    let target = { screen: opening.route.name as string, params };
    for (const screen of pathTo(opening.stack).reverse()) target = { screen, params: { ...target, initial: false } };
    navigationRef.dispatch(CommonActions.navigate(target.screen, target.params));
    await sees(words, opening.route.name);
    await allHeard();
    const { after } = opening.given;
    runAfter = after && (() => after(app));
  },

  /** Takes the further steps of the open case, and says whether it has any. */
  async runAfter() {
    if (!runAfter) return false;
    await runAfter();
    await allHeard();
    return true;
  },

  /** What a screen's boundary or a flow's root has caught. */
  reports: () => recordedReports.map(({ message, stack }) => stack ?? message),
};

declare global {
  interface Window {
    routeCases: typeof routeCases;
  }
}
window.routeCases = routeCases;
