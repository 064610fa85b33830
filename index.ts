import '@expo/metro-runtime';
import { registerRootComponent } from 'expo';
import { createElement } from 'react';

const asked = new URLSearchParams(globalThis.location?.search).get('gallery');

if (__DEV__ && asked !== null) {
  const { AppGallery } = require('@/shell/AppGallery') as typeof import('@/shell/AppGallery');
  registerRootComponent(() => createElement(AppGallery, { start: asked }));
} else {
  const { App } = require('@/shell/App') as typeof import('@/shell/App');
  registerRootComponent(App);
}
