const { readFileSync, renameSync, writeFileSync } = require('node:fs');
const { dirname, join } = require('node:path');
const { withDangerousMod } = require('expo/config-plugins');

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

/**
 * Fixes the installed package when the iPhone's project is made.
 *
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
const withPhotoPickerFix = (config) =>
  withDangerousMod(config, [
    'ios',
    (built) => {
      const file = join(dirname(require.resolve('expo-image-picker/package.json')), 'ios/MediaHandler.swift');
      // A new file in its place: some package managers share the installed one between projects.
      writeFileSync(`${file}.new`, fixPhotoPicker(readFileSync(file, 'utf8')));
      renameSync(`${file}.new`, file);
      return built;
    },
  ]);

module.exports = Object.assign(withPhotoPickerFix, { fixPhotoPicker });
