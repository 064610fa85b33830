import { Refusal } from '@server/core/refusal';
import type { ServiceError } from '@/chat/client/service-records';

/** The service's error codes with their HTTP statuses. */
const STATUSES = {
  2: 401, // the app's key
  4: 400, // input
  5: 401, // a token that cannot be used
  9: 429, // too many calls
  16: 404, // something that is not there
  17: 403, // something that is not allowed
  20: 400, // a text that is too long
  22: 413, // something else that is too big
  40: 401, // a token that has ended
  43: 401, // a token's signature
  70: 403, // a query that met channels of others
} as const;

type Code = keyof typeof STATUSES;

const errorOf = (code: Code, message: string): ServiceError => ({
  code,
  message,
  StatusCode: STATUSES[code],
  duration: '0.00ms',
  more_info: '',
  details: [],
});

/** Refuses a call, or a connection, with one of the service's codes. */
export const refused = (code: Code, message: string) => new Refusal(STATUSES[code], errorOf(code, message));

/** The codes for refusals by the server's general parts, which only know statuses. */
const GENERAL_CODES: Partial<Record<number, Code>> = { 400: 4, 403: 17, 404: 16, 413: 22 };

/** Gives the refusals of the server's general parts the form of the service's errors. */
export async function inServiceForm(answer: Response): Promise<Response> {
  const code = GENERAL_CODES[answer.status];
  if (!code) return answer;
  const body = answer.clone().json();
  const told = await body.catch(() => undefined);
  if (told?.StatusCode) return answer;
  return Response.json(errorOf(code, told?.[0]?.description ?? 'The call is refused.'), { status: answer.status });
}
