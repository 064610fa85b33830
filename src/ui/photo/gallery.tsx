import { Provider } from 'react-redux';
import { createStore } from 'redux';
import type { Sample } from '@/ui/gallery/sample';
import { Opener } from '@/ui/modal/Opener';
import { ImagePickerModal } from './ImagePickerModal';
import { EImageHandler } from './image-handler';

const store = createStore((state: object = {}) => state);

export const samples: Sample[] = [
  {
    title: 'ImagePickerModal',
    draw: () => (
      <Provider store={store}>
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
      </Provider>
    ),
  },
];
