import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { fixPhotoPicker } from './photo-picker-fix';

test('the installed photo picker asks for live photos only when they are wanted, once it is fixed', () => {
  const source = readFileSync('node_modules/expo-image-picker/ios/MediaHandler.swift', 'utf8');
  const fixed = fixPhotoPicker(source);
  expect(fixed).toMatch(/if options\.mediaTypes\.contains\(\.livePhotos\) && .*PHLivePhoto/);
  expect(fixPhotoPicker(fixed)).toBe(fixed);
  expect(() => fixPhotoPicker(source.replaceAll('PHLivePhoto', 'AnyPhoto'))).toThrow('has changed');
});
