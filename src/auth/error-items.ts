import { RequestFailure } from '@/foundation/http/failure';
import type { ErrorItem } from './records';

const isRecord = (item: unknown): item is Partial<ErrorItem> => typeof item === 'object' && item !== null;

/** The errors listed in a response body; empty if the body is not an array. */
export const errorItemsOf = (body: unknown): Partial<ErrorItem>[] => (Array.isArray(body) ? body.filter(isRecord) : []);

/** The errors listed in the response of a failed request. */
export const errorItemsIn = (failure: unknown): Partial<ErrorItem>[] =>
  failure instanceof RequestFailure ? errorItemsOf(failure.response?.data) : [];
