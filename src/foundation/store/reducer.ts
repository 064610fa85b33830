import { createReducer, type Draft, type Reducer } from '@reduxjs/toolkit';
import type { Action, ActionType } from './actions';

type Change<State, Fields extends object> = (
  state: Draft<State>,
  action: Action<Fields>,
) => Draft<State> | State | undefined;

type On<State> = <Fields extends object>(
  types: ActionType<Fields> | ActionType<Fields>[],
  change: Partial<State> | Change<State, Fields>,
) => void;

/**
 * Builds a slice's reducer. `on(TYPE, change)` takes either the fields to set, or a function that mutates the draft or
 * returns the next state. Other actions leave the state object unchanged.
 */
export const reducerOf = <State extends object>(
  initial: State,
  register: (on: On<State>) => void,
): Reducer<State, Action> =>
  createReducer(initial, (builder) =>
    register((types, change) => {
      const apply = typeof change === 'function' ? change : (state: Draft<State>) => void Object.assign(state, change);
      for (const type of [types].flat()) builder.addCase(type as string, apply as never);
    }),
  ) as unknown as Reducer<State, Action>;
