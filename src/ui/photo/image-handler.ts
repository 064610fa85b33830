import {
  handleImagePick,
  handlePickGroupsImage,
  handlePickMemberImage,
  handlePickPostImage,
} from '@/foundation/photos/uploads';
import type { PickedPhoto } from '@/platform/photo-library';

/** Where a picked photo is uploaded to. */
export enum EImageHandler {
  Normal = 'Normal',
  Post = 'Post',
  Groups = 'Groups',
  Member = 'Member',
}

/** The size that a picked photo is cropped to. */
export const PICKER_CROP = { width: 1125, height: 672 };

export const UPLOADS = {
  [EImageHandler.Normal]: (image: PickedPhoto) => handleImagePick({}, image),
  [EImageHandler.Post]: handlePickPostImage,
  [EImageHandler.Groups]: handlePickGroupsImage,
  [EImageHandler.Member]: handlePickMemberImage,
};
