/*
 * Answers requests for pictures, which are either drawn on demand or read from the store of
 * uploads. Fixed pictures go by their path to `drawFixed`; the others go through `find`, and both
 * end in `send`, which makes the response or refuses. The pattern `/pictures/:folder/:file` fits
 * addresses in the two fixed folders too, and it stands after them in the list.
 */
import { anyone } from '@server/core/guards';
import { notFound } from '@server/core/refusal';
import { type Route, route } from '@server/core/route';
import { drawFixed, drawScene } from './draw';
import { kindOf, type PictureStore } from './store';

type Bytes = Uint8Array<ArrayBuffer>;

/** How wide a drawn picture is in each folder of a container; an uploaded one is the same in all of them. */
const WIDTHS = new Map([
  ['thumbnail', 240],
  ['normal', 750],
]);
const FULL_WIDTH = 1125;

async function find(pictures: PictureStore, folder: string, file: string): Promise<Bytes | undefined> {
  const name = file.replace(/\.\w+$/, '');
  // A folder that ends in "-normal" gives 750; an unknown size, or the empty folder of the last
  // route, falls back to the full width.
  const size = folder.split('-')[1] ?? '';
  // An upload wins over a drawing of the same name.
  return (await pictures.read(name)) ?? (await drawScene(name, WIDTHS.get(size) ?? FULL_WIDTH));
}

function send(bytes: Bytes | undefined) {
  // The type is told from the bytes, whatever extension the address has. Bytes of no known kind
  // are refused just like a missing picture.
  const kind = bytes && kindOf(bytes);
  if (!kind) throw notFound();
  return new Response(bytes, {
    headers: {
      'Content-Type': kind.type,
      'Cache-Control': 'public, max-age=86400',
      'X-Content-Type-Options': 'nosniff',
    },
  });
}

/** The image store: `/pictures/{container}-{size}/{name}.{extension}`, and the app's fixed pictures under two folders. */
export const pictureRoutes: Route[] = [
  route('GET', '/pictures/icon/:file', { who: anyone }, async ({ params }) =>
    send(await drawFixed(`icon/${params.file}`)),
  ),
  route('GET', '/pictures/imageasset/:file', { who: anyone }, async ({ params }) =>
    send(await drawFixed(`imageasset/${params.file}`)),
  ),
  route('GET', '/pictures/imageasset/:folder/:file', { who: anyone }, async ({ params }) =>
    send(await drawFixed(`imageasset/${params.folder}/${params.file}`)),
  ),
  route('GET', '/pictures/:folder/:file', { who: anyone }, async ({ params, pictures }) =>
    send(await find(pictures, params.folder, params.file)),
  ),
  route('GET', '/pictures/:file', { who: anyone }, async ({ params, pictures }) =>
    send(await find(pictures, '', params.file)),
  ),
];
