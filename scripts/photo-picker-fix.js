const { packageFix } = require('./package-fix');

const isLivePhoto = 'itemProvider.canLoadObject(ofClass: PHLivePhoto.self)';
const wantsLivePhotos = 'options.mediaTypes.contains(.livePhotos)';
const FIXED = `if ${wantsLivePhotos} && ${isLivePhoto} {`;

/**
 * From iOS 27.1 on, asking whether a photo is a live one ends the app. The library asks first and then looks whether live
 * photos are wanted; the other way round it never asks, since the app wants none.
 *
 * @param {string} source
 */
function fixPhotoPicker(source) {
  const fixed = source.replace(`if ${isLivePhoto} && ${wantsLivePhotos} {`, FIXED);
  if (!fixed.includes(FIXED))
    throw new Error(
      'expo-image-picker has changed its ios/MediaHandler.swift, which scripts/photo-picker-fix.js fixes for iOS 27.1. If it no ' +
        'longer asks for PHLivePhoto unless live photos are wanted, remove that file; otherwise adapt it.',
    );
  return fixed;
}

const withPhotoPickerFix = packageFix('ios', 'expo-image-picker', 'ios/MediaHandler.swift', fixPhotoPicker);

module.exports = Object.assign(withPhotoPickerFix, { fixPhotoPicker });
