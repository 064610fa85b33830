import { anyone } from '@server/core/guards';
import { badInput, notFound } from '@server/core/refusal';
import { type Route, route } from '@server/core/route';
import { addressOf } from '@server/pictures/photo';
import { EPhotoContainer, EPhotoSize } from '@/foundation/enums';
import { inChannel } from './access';
import { signedAddress } from './file-addresses';

const CHANNEL = '/chat-service/channels/messaging/:id';

async function fileIn(request: Request) {
  const form = await request.formData().catch(() => undefined);
  const [file] = form?.getAll('file') ?? [];
  if (!(file instanceof File)) throw badInput('The form holds no "file".');
  return { title: file.name || 'file', bytes: new Uint8Array(await file.arrayBuffer()) };
}

/** What people attach to their messages. A file's address cannot be guessed, so fetching it needs no token. */
export const fileRoutes: Route[] = [
  route('POST', `${CHANNEL}/image`, { who: inChannel }, async ({ request, pictures }) => {
    const kept = await pictures.add((await fileIn(request)).bytes);
    if (!kept) throw badInput('The file is no picture.');
    const photo = { id: 0, ...kept, container: EPhotoContainer.Post, size: EPhotoSize.Normal };
    return { file: signedAddress(addressOf(photo)) };
  }),
  route('POST', `${CHANNEL}/file`, { who: inChannel }, async ({ request, pictures }) => {
    const { title, bytes } = await fileIn(request);
    return { file: signedAddress(`/pictures/files/${await pictures.keep(bytes)}/${encodeURIComponent(title)}`) };
  }),

  // Under /pictures/, since only those addresses are stored without the origin and so survive a change of port. Always
  // sent as a download: an uploaded web page must not run under the app's origin.
  route('GET', '/pictures/files/:name/:title', { who: anyone }, async ({ params, pictures }) => {
    const bytes = await pictures.read(params.name);
    if (!bytes) throw notFound();
    return new Response(bytes, {
      headers: {
        'Content-Type': 'application/octet-stream',
        'Content-Disposition': `attachment; filename*=UTF-8''${encodeURIComponent(params.title)}`,
        'X-Content-Type-Options': 'nosniff',
      },
    });
  }),
];
