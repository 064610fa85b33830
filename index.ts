import '@expo/metro-runtime';
import { registerRootComponent } from 'expo';
import { createElement } from 'react';

const asked = new URLSearchParams(globalThis.location?.search).get('gallery');

if (__DEV__ && asked !== null) {
  const { Gallery } = require('@/ui/gallery/Gallery') as typeof import('@/ui/gallery/Gallery');
  registerRootComponent(() => createElement(Gallery, { start: asked }));
} else {
  const { App } = require('@/shell/App') as typeof import('@/shell/App');
  registerRootComponent(App);
}
