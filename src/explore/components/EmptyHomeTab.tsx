import type { ReactNode } from 'react';
import { useAppSelector } from '@/foundation/store/hooks';
import { hasNoGroups } from '@/groups/selectors';
import { EmptyTab } from '@/groups/shared/EmptyTab';
import { Recommendations } from './Recommendations';
import { useRecommendations } from './use-recommendations';

/**
 * A home tab without rows, where nothing of their kind is nearby either. A user with groups reads `text`. Other users find groups
 * to join, or read that the area has none. The child is the picture, of 100 by 100.
 */
export function EmptyHomeTab({ text, children }: { text: string; children: ReactNode }) {
  const isWithoutGroups = useAppSelector(hasNoGroups);
  const recommendations = useRecommendations(isWithoutGroups);
  return isWithoutGroups ? <Recommendations {...recommendations} /> : <EmptyTab text={text}>{children}</EmptyTab>;
}
