import type { Feature } from '@/foundation/store/feature';
import { common } from './reducer';
import { common as commonUi } from './ui-reducer';

export const commonFeature = { reducers: { common }, ui: { common: commonUi } } satisfies Feature;
