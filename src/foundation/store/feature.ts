import type { Reducer } from 'redux';
import type { Saga } from 'redux-saga';
import type { Screen } from '@/foundation/navigation/screens';
import type { Action } from './actions';
import type { EntitiesState, RootState, UiState } from './state';

type Reducers<Slices> = { [Name in keyof Slices]?: Reducer<Slices[Name], Action> };

/** A long-running background flow. */
export type Flow = Saga<[]>;

/**
 * What a feature exports from its `feature.ts`; the store and the navigators know nothing else about it. All that this file
 * imports, with the routes and flows, is loaded when the app starts. Only the screens behind the routes come later.
 */
export interface Feature {
  reducers?: Reducers<Omit<RootState, 'entities' | 'ui'>>;
  entities?: Reducers<EntitiesState>;
  ui?: Reducers<UiState>;
  /** Flow roots: started once, side by side, with the store. */
  flows?: Flow[];
  /** Flow roots whose start is deferred until the first action after the signed-out first screen. */
  laterFlows?: () => Flow[];
  screens?: Screen[];
}
