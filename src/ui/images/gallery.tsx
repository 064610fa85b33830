import { View } from 'react-native';
import { IMAGE_URL } from '@/foundation/settings';
import { openerSample } from '@/ui/gallery/Opener';
import type { Sample } from '@/ui/gallery/sample';
import { ImageViewer } from './ImageViewer';
import { ImageViewerModal } from './ImageViewerModal';
import { ImageWrapper } from './ImageWrapper';
import { Thumbnail } from './Thumbnail';

const PHOTO = `${IMAGE_URL}/event-normal/field-1.png`;
const MISSING = `${IMAGE_URL}/event-normal/missing.jpg`;

export const samples: Sample[] = [
  {
    title: 'Boxes: photo, none, cannot be loaded, avatar with and without photo',
    draw: () => (
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 24 }}>
        <ImageWrapper borderRadius={4} height={64} photoUrl={PHOTO} width={64} />
        <ImageWrapper borderRadius={4} height={64} width={64} />
        <ImageWrapper height={64} photoUrl={MISSING} width={64} />
        <ImageWrapper borderRadius={32} height={64} photoUrl={PHOTO} type="avatar" width={64} />
        <ImageWrapper borderRadius={32} height={64} type="avatar" width={64} />
        <ImageWrapper borderRadius={16} height={32} type="avatar" width={32} />
      </View>
    ),
  },
  {
    title: 'Thumbnails: with a small variant, without any',
    draw: () => (
      <View style={{ flexDirection: 'row', gap: 8, paddingHorizontal: 24 }}>
        <Thumbnail style={{ width: 48, height: 48 }} uri={PHOTO} />
        <Thumbnail style={{ width: 48, height: 48 }} uri={MISSING} />
      </View>
    ),
  },
  { title: 'Banner', draw: () => <ImageViewer photoCard={PHOTO} photoOrigin={PHOTO} /> },
  {
    title: 'Banner of a cancelled event',
    draw: () => <ImageViewer isCanceled photoCard={PHOTO} photoOrigin={PHOTO} />,
  },
  { title: 'Banner without a photo', draw: () => <ImageViewer gradient={false} /> },
  openerSample('Viewer', 'Open the viewer', (visible, setVisible) => (
    <ImageViewerModal closeModal={() => setVisible(false)} photo={PHOTO} visible={visible} />
  )),
];
