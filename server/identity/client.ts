import { Refusal } from '@server/core/refusal';

/** The app is an OAuth client, with the id and secret of its build settings. */
const isClient = (id: string | undefined, secret: string | undefined) =>
  id === process.env.EXPO_PUBLIC_IDENTITYSERVER_CLIENT_ID &&
  secret === process.env.EXPO_PUBLIC_IDENTITYSERVER_CLIENT_SECRET;

export function checkClient(id: string | undefined, secret: string | undefined): void {
  if (!isClient(id, secret)) throw new Refusal(400, { error: 'invalid_client' });
}

/** HTTP Basic, id and secret each form-encoded first. */
export function checkBasicClient(request: Request): void {
  const [kind, credentials = ''] = (request.headers.get('Authorization') ?? '').split(' ');
  const [id, secret] = Buffer.from(credentials, 'base64').toString().split(':').map(formDecoded);
  if (kind !== 'Basic' || !isClient(id, secret)) throw new Refusal(401, { error: 'invalid_client' });
}

const formDecoded = (text: string) => new URLSearchParams(`value=${text.replaceAll('&', '%26')}`).get('value') ?? '';
