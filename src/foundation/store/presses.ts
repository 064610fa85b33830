import type { Reducer } from 'redux';
import type { Action, ActionType } from './actions';

/** What the user has done that an answer may be too old to hold. A slice with `redoPresses` has it in its state. */
export interface Presses {
  /** Those whose own call has not ended. */
  unsent: Action[];
  /** By read under way: what its answer may lack. */
  missable: Record<string, Action[]>;
}

export const NO_PRESSES: Presses = { unsent: [], missable: {} };

type KeyOf<Fields extends object> = (action: Action<Fields>) => string | number;

interface Rules {
  /** Actions of `type` show at once what their flow then stores. The flow ends with one of `ends`, for the same item. */
  press: <Fields extends object>(type: ActionType<Fields>, ends: ActionType<Fields>[], itemOf: KeyOf<Fields>) => void;
  /** Actions of `type` show what is already stored, such as a deletion. */
  stored: (type: ActionType) => void;
  /** An action of `asks` starts to read the thing that `askedOf` names, and one of `ends` brings the answer or a failure. */
  read: <Asked extends object, Answer extends object>(
    asks: ActionType<Asked>,
    askedOf: KeyOf<Asked>,
    ends: ActionType<Answer>[],
    answeredOf: KeyOf<Answer>,
  ) => void;
}

/**
 * Keeps what was read earlier from undoing what the user did later: after an answer, the reducer takes all actions again that
 * came since it was asked for. They must therefore leave a state that already holds them as it is.
 */
export function redoPresses<State extends { presses: Presses }>(
  reducer: Reducer<State, Action>,
  register: (rules: Rules) => void,
): Reducer<State, Action> {
  const rules = new Map<string, (presses: Presses, action: Action) => Presses>();
  const answers = new Map<string, (action: Action) => string>();

  const noted = ({ unsent, missable }: Presses, action: Action): Presses => ({
    unsent,
    missable: Object.fromEntries(Object.entries(missable).map(([read, missed]) => [read, [...missed, action]])),
  });

  register({
    press(type, ends, itemOf) {
      const keyOf = itemOf as KeyOf<object>;
      rules.set(type, (before, action) => {
        const { unsent, missable } = noted(before, action);
        return { unsent: [...unsent, action], missable };
      });
      for (const end of ends)
        rules.set(end, (before, action) => {
          const { unsent, missable } = noted(before, action);
          const isOther = (one: Action) => one.type !== type || keyOf(one) !== keyOf(action);
          return { unsent: unsent.filter(isOther), missable };
        });
    },
    stored: (type) => void rules.set(type, noted),
    read(asks, askedOf, ends, answeredOf) {
      const nameOf = (key: string | number) => `${asks} ${key}`;
      rules.set(asks, ({ unsent, missable }, action) => ({
        unsent,
        missable: { [nameOf(askedOf(action as never))]: unsent, ...missable },
      }));
      for (const end of ends) answers.set(end, (action) => nameOf(answeredOf(action as never)));
    },
  });

  return (before, action) => {
    const state = reducer(before, action);
    const rule = rules.get(action.type);
    if (rule) return { ...state, presses: rule(state.presses, action) };
    const read = answers.get(action.type)?.(action);
    if (read === undefined) return state;
    const { [read]: missed = [], ...missable } = state.presses.missable;
    return missed.reduce(reducer, { ...state, presses: { ...state.presses, missable } });
  };
}
