import type { Sample } from '@/ui/gallery/sample';
import { NoHomeData } from './shared/NoHomeData';

export const samples: Sample[] = [{ title: 'NoHomeData', draw: () => <NoHomeData /> }];
