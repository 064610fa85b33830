import type { ReactNode } from 'react';
import { PageLoader } from '@/ui/loading/PageLoader';
import { FailedNotice } from './Notice';
import type { PageData } from './use-page-data';

interface PageProps<Value> {
  data: Pick<PageData<Value>, 'phase' | 'value' | 'reload'>;
  /** While the first load runs; without it the page's loader shows. */
  loading?: ReactNode;
  /** Renders the content once data has loaded. It stays visible during later loads and when one of them fails. */
  children: (value: Value) => ReactNode;
}

/** Renders the loading, failed and ready states of a screen's data. */
export function Page<Value>({ data, loading = <PageLoader />, children }: PageProps<Value>) {
  const { phase, value, reload } = data;
  if (value === undefined) return phase === 'failed' ? <FailedNotice retry={reload} /> : loading;
  return (
    <>
      {phase === 'failed' ? <FailedNotice isRow retry={reload} text="The page could not be refreshed." /> : null}
      {children(value)}
    </>
  );
}
