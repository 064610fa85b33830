import type { Feature } from '@/foundation/store/feature';
import { system } from '@/platform/system';
import { HeaderSaveButton } from '@/ui/header/HeaderSaveButton';

/** The screens that belong to no feature. */
export const shellFeature = {
  screens: [
    {
      name: 'WebBrowser',
      load: () => import('@/ui/web-view/WebBrowserScreen'),
      stacks: {
        shared: ({ route, params }) => ({
          title: params.text ?? '',
          headerRight: () => <HeaderSaveButton route={route} text={system === 'ios' ? 'Safari' : 'Chrome'} />,
        }),
      },
    },
  ],
} satisfies Feature;
