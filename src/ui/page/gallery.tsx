import type { Sample } from '@/ui/gallery/sample';

export const samples: Sample[] = [];
