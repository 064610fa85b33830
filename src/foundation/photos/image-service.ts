import { ApiClient } from '@/foundation/http/api-client';
import { bodyOf } from '@/foundation/http/reply';
import type { PhotoInfo } from './photo';

/** The picture paths of the themes, under the image store. */
export type ThemePathsInfo = Record<'soccer' | 'grass' | 'hardGround' | 'sand' | 'wood', string[]>;

/** Makes an upload request. It resolves to the stored pictures in order: records or, for some endpoints, URLs. */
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

/** Like `uploadTo`, but an empty response gives null instead of an error. The member and post services expose these. */
const uploadAllowingEmpty =
  (path: string, version: string) =>
  async <Stored = PhotoInfo>(form: FormData): Promise<Stored[] | null> =>
    (await ApiClient.postData<Stored[] | null>(path, form, { version })).data || null;

export const createMembersImage = uploadAllowingEmpty('/members/image', '5.1');
export const createGroupsImage = uploadAllowingEmpty('/groups/image', '5.2');
export const createPostImage = uploadAllowingEmpty('/posts/image', '5.2');
