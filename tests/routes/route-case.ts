import type { World } from '@server/world/world';
import type { RouteName, Routes } from '@/foundation/navigation/routes';
import type { StackName } from '@/foundation/navigation/screens';
import type { Action } from '@/foundation/store/actions';
import type { RootState } from '@/foundation/store/state';

export type Person = 'organiser' | 'player' | 'parent' | 'coach' | 'new';

/** The running app. Its services can be called too, and act as the signed-in user. */
export interface RunningApp {
  /** The server's sample data, as it is seeded. */
  world: World;
  state: () => RootState;
  /** Comes back when the calls that follow from the action are answered. */
  dispatch: (action: Action) => Promise<void>;
}

/** A part of a text, of a control's name, of a field's value or placeholder, or of a web view's address. */
export type Words = string | RegExp;

type Given<Value> = Value | ((app: RunningApp) => Value | Promise<Value>);

interface Opening {
  /** Who is signed in: the organiser by default. In the stack `auth` nobody is, and whoever is named is still signing up. */
  as?: Person;
  /** Where the route is opened: in each stack that has it by default. The browser takes only the first. */
  stacks?: StackName[];
  /** What the app has done before the route opens, such as selecting a group. */
  before?: (app: RunningApp) => unknown;
  /** Text that appears below the screen's header only once its content has rendered. */
  shows: Given<Words | Words[]>;
  /** Further steps, such as opening a sheet. What they draw is checked too. */
  after?: (app: RunningApp) => unknown;
}

type Params<Name extends RouteName> = undefined extends Routes[Name]
  ? { params?: Given<Routes[Name]> }
  : { params: Given<Routes[Name]> };

export type RouteCase<Name extends RouteName = RouteName> = Opening & Params<Name>;

/** What each file in `cases/` exports as `cases`. A route with several variants has a list. */
export type RouteCases = { [Name in RouteName]?: RouteCase<Name> | RouteCase<Name>[] };
