import { RequestFailure } from '@/foundation/http/failure';
import type { ErrorItem } from './records';

const isRecord = (item: unknown): item is Partial<ErrorItem> => typeof item === 'object' && item !== null;

/** The errors that a reply's body lists. A body of any other form lists none. */
export const errorItemsOf = (body: unknown): Partial<ErrorItem>[] => (Array.isArray(body) ? body.filter(isRecord) : []);

/** The errors in the reply that made a call fail. */
export const errorItemsIn = (failure: unknown): Partial<ErrorItem>[] =>
  failure instanceof RequestFailure ? errorItemsOf(failure.response?.data) : [];
