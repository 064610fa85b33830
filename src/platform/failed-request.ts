/** What a report may tell about a failed request. The rest of it holds tokens, passwords and personal data. */
export type FailedRequest = { status?: number; method?: string; path?: string };

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

const pathOf = (address: string) => address.replace(/^[a-z]+:\/\/[^/?#]*/i, '').replace(/[?#].*$/, '');

/** Status, method and path of the request behind an error, if there is one. */
export function failedRequest(error: unknown): FailedRequest | undefined {
  if (!isRecord(error) || !isRecord(error.config)) return undefined;
  const { url, method } = error.config;
  const status = isRecord(error.response) ? error.response.status : undefined;
  return {
    ...(typeof status === 'number' && { status }),
    ...(typeof method === 'string' && { method: method.toUpperCase() }),
    ...(typeof url === 'string' && { path: pathOf(url) }),
  };
}
