import type { Screen } from '@/foundation/navigation/screens';
import type { PhotoInfo } from '@/foundation/photos/photo';
import { HeaderSaveButton } from '@/ui/header/HeaderSaveButton';
import type { SportInfo } from './records';

/** One sport is handed back by itself; several, or those of a filter, as a list. */
export type ChooseSportParams = {
  /** What is chosen at first. A list may hold an absent entry where nothing was chosen yet. */
  selectedTypes?: (SportInfo | undefined)[];
} & (
  | { multiple?: false; showApplyButton?: false; onSave: (sport?: SportInfo) => void }
  | { multiple: true; showApplyButton?: boolean; onSave: (sports: SportInfo[]) => void }
  | { multiple?: boolean; showApplyButton: true; onSave: (sports: SportInfo[]) => void }
);

export interface ChooseThemeParams {
  setPhoto?: (photo: PhotoInfo) => void;
}

declare module '@/foundation/navigation/routes' {
  interface Routes {
    ChooseSport: ChooseSportParams;
    ChooseTheme: ChooseThemeParams;
  }
}

export const eventScreens: Screen[] = [
  {
    name: 'ChooseSport',
    load: () => import('./screens/choose-sport/ChooseSportScreen'),
    stacks: {
      shared: ({ route, params }) => ({
        title: 'Sport Type',
        headerRight: () => <HeaderSaveButton route={route} text={params.showApplyButton ? 'Reset' : 'Done'} />,
      }),
    },
  },
  {
    name: 'ChooseTheme',
    load: () => import('./screens/choose-theme/ChooseThemeScreen'),
    stacks: { shared: {} },
  },
];
