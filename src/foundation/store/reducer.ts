import { createReducer, type Draft, type Reducer } from '@reduxjs/toolkit';
import type { Action, ActionType } from './actions';

type On<State> = <Fields extends object>(
  types: ActionType<Fields> | ActionType<Fields>[],
  change: (state: Draft<State>, action: Action<Fields>) => Draft<State> | State | undefined,
) => void;

/**
 * A slice's reducer. `on(TYPE, change)` names what an action does: `change` writes into the draft it is given, or returns
 * the whole next state. An action that nothing is registered for leaves the very same state record.
 */
export const reducerOf = <State>(initial: State, register: (on: On<State>) => void): Reducer<State, Action> =>
  createReducer(initial, (builder) =>
    register((types, change) => {
      for (const type of [types].flat()) builder.addCase(type as string, change as never);
    }),
  ) as unknown as Reducer<State, Action>;
