import { type ComponentType, memo, useLayoutEffect, useState } from 'react';
import type { ScreenModule } from '@/foundation/navigation/screens';
import { noteFailure } from '@/foundation/reporting/faults';
import { PageLoader } from '@/ui/loading/PageLoader';
import { ScreenBoundary } from './ScreenBoundary';
import { ScreenFailure } from './ScreenFailure';

type Load = () => Promise<ScreenModule>;

interface Props {
  load: Load;
  needsBackButton: boolean;
  navigation: unknown;
  route: unknown;
}

const loaded = new Map<Load, ComponentType<Omit<Props, 'load' | 'needsBackButton'>>>();

export async function loadScreen(load: Load): Promise<void> {
  loaded.set(load, (await load()).default);
}

/**
 * Renders a route's screen. Its module is loaded when the route is first opened, with a retry button if that fails.
 * `React.lazy` is not used because Suspense delays every first opening by 300 ms.
 */
export const LazyScreen = memo(function LazyScreen({ load, needsBackButton, ...screen }: Props) {
  // The compiler takes what is read from `loaded` for unchanging.
  'use no memo';
  const [phase, setPhase] = useState<'loading' | 'loaded' | 'failed'>(loaded.has(load) ? 'loaded' : 'loading');

  // A layout effect starts the download one frame earlier than a plain effect would.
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

  if (phase === 'failed') return <ScreenFailure needsBackButton={needsBackButton} retry={() => setPhase('loading')} />;
  const Component = loaded.get(load);
  if (!Component) return <PageLoader />;
  return (
    <ScreenBoundary needsBackButton={needsBackButton}>
      <Component {...screen} />
    </ScreenBoundary>
  );
});
