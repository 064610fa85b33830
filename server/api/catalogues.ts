import { anyone, signedIn } from '@server/core/guards';
import { pageOf, pageQuery } from '@server/core/paging';
import { get, type Route } from '@server/core/route';
import type { Scene } from '@server/pictures/draw';
import { addressOf, drawnPhoto } from '@server/pictures/photo';
import { SPORTS } from '@server/world/sports';
import { TOPICS } from '@server/world/topics';
import * as z from 'zod';
import type { ThemePhotosInfo } from '@/events/records';
import { EPhotoContainer } from '@/foundation/enums';
import type { ThemePathsInfo } from '@/foundation/photos/image-service';
import { matchesSearch } from '@/foundation/text/search';

const PHOTOS_OF_A_THEME = 14;

const photosOf = (...scenes: [Scene, ...Scene[]]) =>
  Array.from({ length: PHOTOS_OF_A_THEME }, (_, index) =>
    drawnPhoto(EPhotoContainer.Theme, scenes[index % scenes.length] ?? scenes[0], index + 1),
  ).map((photo, index) => ({ ...photo, id: index + 1 }));

const THEMES: ThemePhotosInfo[] = [
  { theme: 'Soccer', photos: photosOf('field', 'jerseys') },
  { theme: 'Grass', photos: photosOf('grass') },
  { theme: 'HardGround', photos: photosOf('hardground') },
  { theme: 'Sand', photos: photosOf('sand') },
  { theme: 'Wood', photos: photosOf('wood') },
];

const pathsOf = (theme: ThemePhotosInfo['theme']) =>
  (THEMES.find((known) => known.theme === theme)?.photos ?? []).map((photo) =>
    addressOf(photo).replace('/pictures/', ''),
  );

/** What people choose from: sports, topics and cover photos. */
export const catalogueRoutes: Route[] = [
  get('5.6', '/sports', { who: signedIn, query: pageQuery.extend({ name: z.string().default('') }) }, ({ query }) =>
    pageOf(
      SPORTS.filter(({ name }) => matchesSearch(name, query.name)),
      query,
      (sport) => sport,
    ),
  ),
  get('5.4', '/topics', { who: signedIn }, () => TOPICS),
  get('5.6', '/photos/theme', { who: signedIn }, () => THEMES),
  get(
    '1.1',
    '/images/theme',
    { who: anyone },
    (): ThemePathsInfo => ({
      soccer: pathsOf('Soccer'),
      grass: pathsOf('Grass'),
      hardGround: pathsOf('HardGround'),
      sand: pathsOf('Sand'),
      wood: pathsOf('Wood'),
    }),
  ),
];
