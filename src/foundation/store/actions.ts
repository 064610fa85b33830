declare const payload: unique symbol;

/** A flat record: the payload fields stand beside `type`. */
export type Action<Fields extends object = object> = { type: string } & Fields;

/** An action type string that carries the payload's type at compile time. */
export type ActionType<Fields extends object = object> = string & { readonly [payload]?: Fields };

/** Declares an action type: `export const SHOW_ITEM = actionType<{ id: number }>('SHOW_ITEM')`. */
export const actionType = <Fields extends object = object>(value: string) => value as ActionType<Fields>;

declare const answered: unique symbol;

/** Marks, for the compiler only, the actions whose flow returns an `Outcome`. */
export interface Answered {
  readonly [answered]?: true;
}

/** Declares the type of an action that a screen can await with `useAsk`. Its flow returns an `Outcome`. */
export const requestType = <Fields extends object = object>(value: string) => actionType<Fields & Answered>(value);

type Given<Fields extends object> = object extends Fields ? [fields?: Fields] : [fields: Fields];

/** Makes an action whose fields are checked against its type: `action(SHOW_ITEM, { id: 4 })`. */
export const action = <Fields extends object>(type: ActionType<Fields>, ...[fields]: Given<NoInfer<Fields>>) =>
  ({ ...fields, type }) as Action<Fields>;
