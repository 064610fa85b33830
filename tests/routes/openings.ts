import { SET_USER_READY } from '@/foundation/common/app-state-actions';
import type { Screen, StackName } from '@/foundation/navigation/screens';
import { action } from '@/foundation/store/actions';
import type { Feature } from '@/foundation/store/feature';
import { features } from '@/shell/features';
import { tabs } from '@/shell/navigation/tabs';
import type { Person, RouteCase, RouteCases, RunningApp } from './route-case';

/** One case in one stack. */
export interface Opening {
  route: Screen;
  stack: StackName;
  given: RouteCase;
  /** Who is signed in when the app starts. */
  person: Person | undefined;
  title: string;
}

export const screens = features.flatMap((feature: Feature) => feature.screens ?? []);
export const stacksOf = (route: Screen) => Object.keys(route.stacks) as StackName[];

/** Each case of a file, once for each stack that it is opened in. */
export const openingsOf = (cases: RouteCases): Opening[] =>
  screens.flatMap((route) => {
    const own = [cases[route.name] ?? []].flat() as RouteCase[];
    return own.flatMap((given, index) =>
      stacksOf(route)
        .filter((stack) => given.stacks?.includes(stack) ?? true)
        .map((stack) => ({
          route,
          stack,
          given,
          person: given.as ?? (stack === 'auth' ? undefined : 'organiser'),
          title: `${route.name} in ${stack}${index ? ` (${index + 1})` : ''}`,
        })),
    );
  });

/** The routes that lead to a stack, from the root inwards. */
export function pathTo(stack: StackName): string[] {
  const tab = tabs.find((known) => known.stack === stack);
  return (tab ? ['Main', tab.route] : { auth: ['Auth'], settings: ['Settings'] }[stack as string]) ?? [];
}

const resolved = async <Value>(given: Value | ((app: RunningApp) => Value | Promise<Value>), app: RunningApp) =>
  given instanceof Function ? given(app) : given;

/** Does what comes before the route opens. Gives its parameters, and the words that it must show. */
export async function prepare({ stack, given }: Opening, app: RunningApp) {
  if (stack === 'auth') await app.dispatch(action(SET_USER_READY, { ready: false }));
  await given.before?.(app);
  const params = await resolved<object | undefined>(given.params, app);
  return { params, words: await resolved(given.shows, app) };
}

interface PartialState {
  routes: { name: string; params?: object; state?: PartialState }[];
}

/** The navigation with this route alone in its stack, so that no screen beneath it has to be drawn. */
export const stateOf = ({ route, stack }: Opening, params: object | undefined) =>
  pathTo(stack).reduceRight<PartialState>((inner, outer) => ({ routes: [{ name: outer, state: inner }] }), {
    routes: [{ name: route.name, params }],
  });
