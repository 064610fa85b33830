/**
 * Every route of the app with the type of its parameters. A feature declares its routes in its `routes.tsx`:
 *
 *   declare module '@/foundation/navigation/routes' {
 *     interface Routes { EventPage: { eventInfo: { id: number } }; HelpCenter: undefined }
 *   }
 *
 * Opening a route with other parameters does not compile.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface Routes {}

export type RouteName = keyof Routes & string;

/** The parameters of a call that opens the route: left out where the route can do without. */
export type RouteParams<Name extends RouteName> = undefined extends Routes[Name]
  ? [params?: Routes[Name]]
  : object extends Routes[Name]
    ? [params?: Routes[Name]]
    : [params: Routes[Name]];

/** Any few of a route's parameters. */
export type SomeParams<Name extends RouteName> = [Routes[Name]] extends [undefined]
  ? object
  : Partial<NonNullable<Routes[Name]>>;
