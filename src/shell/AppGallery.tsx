import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { Gallery, type GalleryFolders } from '@/ui/gallery/Gallery';
import { rootReducer } from './store';

/** The features that show samples of their views, each in the `gallery.tsx` at its top. */
const featureFolders: GalleryFolders = {
  boards: () => import('@/boards/gallery'),
  chat: () => import('@/chat/gallery'),
  events: () => import('@/events/gallery'),
  explore: () => import('@/explore/gallery'),
  groups: () => import('@/groups/gallery'),
  members: () => import('@/members/gallery'),
  user: () => import('@/user/gallery'),
};

// No flows run here, so nothing that a sample dispatches reaches the server.
const store = legacy_createStore(rootReducer);

/** The developers' gallery: the kit's samples, then those of the features. */
export function AppGallery({ start }: { start?: string }) {
  return (
    <Provider store={store}>
      <SafeAreaProvider>
        <Gallery more={featureFolders} start={start} />
      </SafeAreaProvider>
    </Provider>
  );
}
