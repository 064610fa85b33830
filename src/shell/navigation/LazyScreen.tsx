import { type ComponentType, memo, useLayoutEffect, useState } from 'react';
import type { ScreenModule } from '@/foundation/navigation/screens';
import { noteFailure } from '@/foundation/reporting/faults';
import { PageLoader } from '@/ui/loading/PageLoader';
import { ScreenBoundary } from './ScreenBoundary';
import { ScreenFailure } from './ScreenFailure';

type Load = () => Promise<ScreenModule>;

interface Props {
  load: Load;
  needsWayBack: boolean;
  navigation: unknown;
  route: unknown;
}

const loaded = new Map<Load, ComponentType<Omit<Props, 'load' | 'needsWayBack'>>>();

export async function loadScreen(load: Load): Promise<void> {
  loaded.set(load, (await load()).default);
}

/**
 * A route's screen. Its module is loaded when the route is first opened; one that does not arrive can be asked for again.
 * React's own `lazy` would hold every first opening back by 300 ms, so that its loader does not flash.
 */
export const LazyScreen = memo(function LazyScreen({ load, needsWayBack, ...screen }: Props) {
  const [phase, setPhase] = useState<'loading' | 'loaded' | 'failed'>(loaded.has(load) ? 'loaded' : 'loading');

  // Before the loader is painted: the module is on its way a frame earlier.
  useLayoutEffect(() => {
    if (phase !== 'loading') return;
    let isGone = false;
    const settle = (next: 'loaded' | 'failed') => {
      if (!isGone) setPhase(next);
    };
    loadScreen(load).then(
      () => settle('loaded'),
      (error) => {
        noteFailure(error);
        settle('failed');
      },
    );
    return () => {
      isGone = true;
    };
  }, [phase, load]);

  if (phase === 'failed') return <ScreenFailure needsWayBack={needsWayBack} retry={() => setPhase('loading')} />;
  const Component = loaded.get(load);
  if (!Component) return <PageLoader />;
  return (
    <ScreenBoundary needsWayBack={needsWayBack}>
      <Component {...screen} />
    </ScreenBoundary>
  );
});
