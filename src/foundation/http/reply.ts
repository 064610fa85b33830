import { ERROR_NULL_RESPONSE } from './failure';

export interface Reply<Body> {
  status: number;
  headers: Record<string, unknown>;
  /** Parsed when it is JSON. */
  data: Body;
}

/** The body of a reply that must have one. */
export function bodyOf<Body>({ data }: Reply<Body>): NonNullable<Body> {
  if (!data) throw new Error(ERROR_NULL_RESPONSE);
  return data;
}
