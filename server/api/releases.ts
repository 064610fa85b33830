import { anyone } from '@server/core/guards';
import { get, type Route } from '@server/core/route';
import { EAppVersionStatus } from '@/foundation/enums';

export const releaseRoutes: Route[] = [
  // The installed release is always the newest one, so that nobody is asked to update.
  get('1.1', '/ReleaseNotes/current/:version', { who: anyone }, ({ params }) => [
    { status: EAppVersionStatus.Active, version: params.version, info: '' },
  ]),
];
