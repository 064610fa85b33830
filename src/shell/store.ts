import { combineReducers, configureStore, type Reducer, Tuple } from '@reduxjs/toolkit';
import createSagaMiddleware, { type Task } from 'redux-saga';
import { flowRoot } from '@/foundation/flows/root';
import type { Action } from '@/foundation/store/actions';
import type { Feature } from '@/foundation/store/feature';
import type { EntitiesState, RootState, UiState } from '@/foundation/store/state';
import { STRIPE_ADD_CARD_REQUEST } from '@/payments/actions';
import { features } from './features';
import { commonSaga } from './flows/common-saga';
import { laterFlowsMiddleware } from './later-flows';

type Branch = 'reducers' | 'entities' | 'ui';
type AnyFeature = (typeof features)[number];
type UnionToIntersection<Union> = (Union extends unknown ? (one: Union) => void : never) extends (
  all: infer All,
) => void
  ? All
  : never;
type Registered<Name extends Branch> = UnionToIntersection<Extract<AnyFeature, Record<Name, object>>[Name]>;

/** The reducers that the features registered for one branch of the state tree. A slice that nobody registers does not compile. */
const registered = <Name extends Branch>(branch: Name) =>
  Object.assign({}, ...features.map((feature: Feature) => feature[branch])) as Registered<Name>;

const createEntityReducer = (): Reducer<EntitiesState, Action> => combineReducers(registered('entities'));
const createUIReducer = (): Reducer<UiState, Action> => combineReducers(registered('ui'));

export const rootReducer: Reducer<RootState, Action> = combineReducers({
  ...registered('reducers'),
  entities: createEntityReducer(),
  ui: createUIReducer(),
});

const rootSaga = flowRoot(commonSaga, ...features.flatMap((feature: Feature) => feature.flows ?? []));
const laterRoot = () => flowRoot(...features.flatMap((feature: Feature) => feature.laterFlows?.() ?? []));

/** Redux DevTools log every action, and this one contains a card number. */
const devTools = __DEV__ && { actionsDenylist: [STRIPE_ADD_CARD_REQUEST] };

/** A store with its flows. The app has one for its whole life; each test makes its own and stops it. */
export function createAppStore() {
  const flows = createSagaMiddleware();
  let isStopped = false;
  let later: Task | undefined;
  const startLater = laterFlowsMiddleware(() => {
    if (!isStopped) later = flows.run(laterRoot());
  });
  const store = configureStore({ reducer: rootReducer, middleware: () => new Tuple(startLater, flows), devTools });
  const first = flows.run(rootSaga);
  return {
    store,
    stop: () => {
      isStopped = true;
      first.cancel();
      later?.cancel();
    },
  };
}
