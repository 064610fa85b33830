import type { PictureStore } from '@server/pictures/store';
import type { Account } from '@server/world/accounts';
import type { Mail } from '@server/world/mails';
import type { World } from '@server/world/world';
import type { ZodType } from 'zod';

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

type Segment<Text> = Text extends `#${infer Name}`
  ? Record<Name, number>
  : Text extends `:${infer Name}`
    ? Record<Name, string>
    : unknown;

/** `#id` in a path stands for a whole number, `:name` for any text. */
export type Params<Path> = Path extends `${infer First}/${infer Rest}` ? Segment<First> & Params<Rest> : Segment<Path>;

/** What is known of a call before its right to be answered has been looked at. */
export interface Caller<PathParams = unknown> {
  world: World;
  /** The pictures that people have uploaded. */
  pictures: PictureStore;
  sendMail: (mail: Mail) => void;
  request: Request;
  params: PathParams;
  /** Whose bearer token the call carries, when it is a valid one. */
  account?: Account;
}

/** Lets a call pass and says who makes it, or throws a `Refusal`. It may need something that the path names. */
export type Guard<Who, PathParams = unknown> = (caller: Caller<PathParams>) => Who;

export interface Rules<Path, Who, Query, Body> {
  who: Guard<Who, Params<NoInfer<Path>>>;
  query?: ZodType<Query>;
  body?: ZodType<Body>;
}

export type Call<Path, Who, Query, Body> = Caller<Params<Path>> & Who & { query: Query; body: Body };

/** What a call answers: a record travels as JSON, nothing as status 204, a `Response` as it is. */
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
  // The table of routes holds calls of every kind; what belongs together was checked here, by this function's own types.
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

/** The calls of the REST API: version, path, who may and what must come, answer. */
export const get = rest('GET');
export const post = rest('POST');
export const put = rest('PUT');
export const remove = rest('DELETE');
