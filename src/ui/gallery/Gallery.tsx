import { Suspense, use, useState } from 'react';
import { Pressable, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import type { Sample } from '@/ui/gallery/sample';
import { Container, Seperator } from '@/ui/layout/grid';
import { TextBody, TextCaption, TextHead } from '@/ui/text/texts';

type Folder = Promise<{ samples: Sample[] }>;

export type GalleryFolders = Record<string, () => Folder>;

const kitFolders: GalleryFolders = {
  text: () => import('@/ui/text/gallery'),
  layout: () => import('@/ui/layout/gallery'),
  buttons: () => import('@/ui/buttons/gallery'),
  marks: () => import('@/ui/marks/gallery'),
  icons: () => import('@/ui/icons/gallery'),
  pictures: () => import('@/ui/pictures/gallery'),
  inputs: () => import('@/ui/inputs/gallery'),
  dialogs: () => import('@/ui/dialogs/gallery'),
  share: () => import('@/ui/share/gallery'),
  pickers: () => import('@/ui/pickers/gallery'),
  photo: () => import('@/ui/photo/gallery'),
  places: () => import('@/ui/places/gallery'),
  header: () => import('@/ui/header/gallery'),
  images: () => import('@/ui/images/gallery'),
  map: () => import('@/ui/map/gallery'),
  rows: () => import('@/ui/rows/gallery'),
  lists: () => import('@/ui/lists/gallery'),
  page: () => import('@/ui/page/gallery'),
  form: () => import('@/ui/form/gallery'),
  loading: () => import('@/ui/loading/gallery'),
};

const opened = new Map<string, Folder>();
const open = (folders: GalleryFolders, name: string) => {
  const folder = opened.get(name) ?? folders[name]?.() ?? Promise.resolve({ samples: [] });
  opened.set(name, folder);
  return folder;
};

function Samples({ folder }: { folder: Folder }) {
  return use(folder).samples.map(({ title, draw: Draw }) => (
    <View key={title} style={{ paddingVertical: 12 }}>
      <TextCaption size={1} style={{ paddingHorizontal: 24, paddingBottom: 8 }}>
        {title}
      </TextCaption>
      <Draw />
    </View>
  ));
}

/** For developers: every component of the kit in its states. `?gallery=buttons` opens a folder at once. */
export function Gallery({ start, more }: { start?: string; more?: GalleryFolders }) {
  const folders = { ...kitFolders, ...more };
  const [name, setName] = useState(start || 'buttons');
  return (
    <View style={{ flex: 1, backgroundColor: ColorSet.white }}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 12 }}>
        {Object.keys(folders).map((each) => (
          <Pressable accessibilityRole="button" key={each} onPress={() => setName(each)}>
            <TextBody color={each === name ? 'primary8' : 'gray4'} size={1} weight={1}>
              {each}
            </TextBody>
          </Pressable>
        ))}
      </View>
      <Seperator />
      <Container key={name} style={{ flex: 1 }}>
        <TextHead size={1} style={{ padding: 24, paddingBottom: 0 }}>
          {name}
        </TextHead>
        <Suspense fallback={null}>
          <Samples folder={open(folders, name)} />
        </Suspense>
      </Container>
    </View>
  );
}
