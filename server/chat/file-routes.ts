import { anyone } from '@server/core/guards';
import { badInput, notFound } from '@server/core/refusal';
import { type Route, route } from '@server/core/route';
import { addressOf } from '@server/pictures/photo';
import { kindOf } from '@server/pictures/store';
import type { ChatAttachmentInfo } from '@/chat/records';
import { EPhotoContainer, EPhotoSize } from '@/foundation/enums';
import { inChat } from './access';

/** What people attach to their messages. A file's address cannot be guessed, so fetching it needs no token. */
export const fileRoutes: Route[] = [
  route('POST', '/chat-service/files', { who: inChat }, async ({ request, pictures }): Promise<ChatAttachmentInfo> => {
    const form = await request.formData().catch(() => undefined);
    const [file] = form?.getAll('file') ?? [];
    if (!(file instanceof File)) throw badInput('The form holds no "file".');
    const bytes = new Uint8Array(await file.arrayBuffer());
    const name = await pictures.keep(bytes);
    const title = file.name || 'file';
    const details = { title, file_size: bytes.length };
    const kind = kindOf(bytes);
    if (!kind)
      return {
        type: 'file',
        ...details,
        mime_type: file.type,
        asset_url: `/pictures/files/${name}/${encodeURIComponent(title)}`,
      };
    const photo = { id: 0, name, extension: kind.extension, container: EPhotoContainer.Post, size: EPhotoSize.Normal };
    return { type: 'image', ...details, mime_type: kind.type, image_url: addressOf(photo) };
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
