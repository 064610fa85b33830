import { type ComponentType, type LazyExoticComponent, lazy, memo, Suspense } from 'react';
import type { Screen } from '@/foundation/navigation/screens';
import { PageLoader } from '@/ui/loading/PageLoader';
import { ScreenBoundary } from './ScreenBoundary';

type Load = Screen['load'];

interface Props {
  load: Load;
  navigation: unknown;
  route: unknown;
}

const loaded = new Map<Load, LazyExoticComponent<ComponentType<Omit<Props, 'load'>>>>();

function componentOf(load: Load) {
  const component = loaded.get(load) ?? lazy(load);
  loaded.set(load, component);
  return component;
}

/** A route's screen. Its module is loaded when the route is first opened; one that does not arrive can be asked for again. */
export const LazyScreen = memo(function LazyScreen({ load, ...screen }: Props) {
  const Component = componentOf(load);
  return (
    <ScreenBoundary onRetry={() => loaded.delete(load)}>
      <Suspense fallback={<PageLoader />}>
        <Component {...screen} />
      </Suspense>
    </ScreenBoundary>
  );
});
