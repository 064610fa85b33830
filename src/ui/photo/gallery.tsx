import { Opener } from '@/ui/gallery/Opener';
import type { Sample } from '@/ui/gallery/sample';
import { ImagePickerModal } from './ImagePickerModal';
import { EImageHandler } from './image-handler';

export const samples: Sample[] = [
  {
    title: 'ImagePickerModal',
    draw: () => (
      <Opener label="Change photo">
        {(visible, setVisible) => (
          <ImagePickerModal
            imgHandlerType={EImageHandler.Member}
            isRemovable
            photo="photo"
            setPhoto={() => undefined}
            setVisible={setVisible}
            visible={visible}
          />
        )}
      </Opener>
    ),
  },
];
