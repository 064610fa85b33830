/*
 * Supplies one sample, whose element is built when draw is called.
 */
import type { Sample } from '@/ui/gallery/sample';
import { NoHomeData } from './components/NoHomeData';

export const samples: Sample[] = [{ title: 'NoHomeData', draw: () => <NoHomeData /> }];
