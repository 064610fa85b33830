import { Opener } from '@/ui/gallery/Opener';
import type { Sample } from '@/ui/gallery/sample';
import { CustomFilterSelector } from './shared/CustomFilterSelector';
import { DEFAULT_FILTER } from './shared/explore-filter';
import { ListEmpty } from './shared/ListEmpty';
import { NoHomeData } from './shared/NoHomeData';

export const samples: Sample[] = [
  { title: 'NoHomeData', draw: () => <NoHomeData /> },
  {
    title: 'CustomFilterSelector',
    draw: () => (
      <Opener label="Filter">
        {(visible, setVisible) => (
          <CustomFilterSelector
            applied={DEFAULT_FILTER}
            close={() => setVisible(false)}
            getFilter={() => undefined}
            isVisible={visible}
            types={['eventAge', 'coachAge', 'distance']}
          />
        )}
      </Opener>
    ),
  },
  { title: 'ListEmpty', draw: () => <ListEmpty /> },
];
