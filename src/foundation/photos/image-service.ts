import { ApiClient } from '@/foundation/http/api-client';
import { bodyOf } from '@/foundation/http/reply';
import type { PhotoInfo } from './photo';

/** The picture paths of the themes, under the image store. */
export type ThemePathsInfo = Record<'soccer' | 'grass' | 'hardGround' | 'sand' | 'wood', string[]>;

/**
 * A call that takes a form with pictures and answers what was stored, in their order: records, or for some endpoints the
 * addresses as texts.
 */
const uploadTo =
  (path: string, version: string) =>
  async <Stored = PhotoInfo>(form: FormData): Promise<Stored[]> =>
    bodyOf(await ApiClient.postData<Stored[] | null>(path, form, { version }));

export const ImageService = {
  uploadImage: uploadTo('/images', '1.1'),
  uploadDiscussionImage: uploadTo('/images/discussion', '1.1'),
  uploadBoardPostImage: uploadTo('/boards/image', '5.3'),
  uploadCoachImage: uploadTo('/coaches/images', '5.5'),
  uploadEventImage: uploadTo('/events/images', '5.6'),
  uploadGroupImage: uploadTo('/groups/images', '5.8'),

  async getThemes(): Promise<ThemePathsInfo> {
    return (await ApiClient.getData<ThemePathsInfo>('/images/theme', null, { version: '1.1' })).data;
  },
};

/** The services of members and posts offer these on. For them an empty reply is no failure: nothing was stored. */
const uploadAllowingEmpty =
  (path: string, version: string) =>
  async <Stored = PhotoInfo>(form: FormData): Promise<Stored[] | null> =>
    (await ApiClient.postData<Stored[] | null>(path, form, { version })).data || null;

export const createMembersImage = uploadAllowingEmpty('/members/image', '5.1');
export const createGroupsImage = uploadAllowingEmpty('/groups/image', '5.2');
export const createPostImage = uploadAllowingEmpty('/posts/image', '5.2');
