import type { PictureStore } from '@server/pictures/store';
import type { Account, Session } from '@server/world/accounts';
import type { Mail } from '@server/world/mails';
import type { World } from '@server/world/world';
import type { ZodType } from 'zod';

export type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

type Segment<Text> = Text extends `#${infer Name}`
  ? Record<Name, number>
  : Text extends `:${infer Name}`
    ? Record<Name, string>
    : unknown;

/** `#id` in a path stands for a whole number, `:name` for any text. */
type Params<Path> = Path extends `${infer First}/${infer Rest}` ? Segment<First> & Params<Rest> : Segment<Path>;

/** What a guard gets: the call before anybody has checked the caller's rights. */
export interface Caller<PathParams = unknown> {
  world: World;
  /** The pictures that people have uploaded. */
  pictures: PictureStore;
  sendMail: (mail: Mail) => void;
  request: Request;
  params: PathParams;
  /** The session and account of the call's bearer token, when it is a valid one. */
  session?: Session;
  account?: Account;
}

/** Returns who the caller is, or throws a `Refusal`. `PathParams` are the path parameters that it needs. */
export type Guard<Who, PathParams = unknown> = (caller: Caller<PathParams>) => Who;

export interface Rules<Path, Who, Query, Body> {
  who: Guard<Who, Params<NoInfer<Path>>>;
  query?: ZodType<Query>;
  body?: ZodType<Body>;
  /** For a POST that changes nothing: the world need not be saved after it. */
  isRead?: boolean;
}

type Call<Path, Who, Query, Body> = Caller<Params<Path>> & Who & { query: Query; body: Body };

/** A route's handler. A returned value is sent as JSON, `undefined` as status 204, a `Response` as it is. */
export type Answer<Path, Who, Query, Body> = (call: Call<Path, Who, Query, Body>) => unknown;

export interface Route {
  method: Method;
  path: string;
  rules: Rules<string, object, unknown, unknown>;
  answer: Answer<string, object, unknown, unknown>;
}

export function route<Path extends string, Who extends object, Query = undefined, Body = undefined>(
  method: Method,
  path: Path,
  rules: Rules<Path, Who, Query, Body>,
  answer: Answer<Path, Who, Query, Body>,
): Route {
  // One list holds routes of all types. This function's signature has already checked that the arguments fit together.
  return { method, path, rules, answer } as unknown as Route;
}

const rest =
  (method: Method) =>
  <Path extends string, Who extends object, Query = undefined, Body = undefined>(
    version: string,
    path: Path,
    rules: Rules<Path, Who, Query, Body>,
    answer: Answer<Path, Who, Query, Body>,
  ) => ({ ...route(method, path, rules, answer), path: `/api/v${version}${path}` });

/** Routes of the REST API, under /api/v{version}: `get(version, path, { who, query, body }, handler)`. */
export const get = rest('GET');
export const post = rest('POST');
export const put = rest('PUT');
export const remove = rest('DELETE');
