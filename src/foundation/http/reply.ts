import { required } from './required';

export interface Reply<Body> {
  status: number;
  headers: Record<string, unknown>;
  /** Parsed when it is JSON. */
  data: Body;
}

/** The body of a reply that must have one. */
export const bodyOf = <Body>({ data }: Reply<Body>): NonNullable<Body> => required(data);
