import type { ReactNode } from 'react';
import { PageLoader } from '@/ui/loading/PageLoader';
import { FailedNotice, GoneNotice } from './Notice';
import type { PageData } from './use-page-data';

interface PageProps<Value> {
  data: Pick<PageData<Value>, 'phase' | 'value' | 'reload'> & Partial<Pick<PageData<Value>, 'isGone'>>;
  /** What it says when the data is gone, such as "This post is no longer available." */
  gone?: string;
  /** While the first load runs; without it the page's loader shows. */
  loading?: ReactNode;
  /** Renders the content once data has loaded. It stays visible during later loads and when one of them fails. */
  children: (value: Value) => ReactNode;
}

/** Renders the loading, failed, gone and ready states of a screen's data. */
export function Page<Value>({ data, gone, loading = <PageLoader />, children }: PageProps<Value>) {
  const { phase, value, reload, isGone } = data;
  if (isGone) return <GoneNotice text={gone} />;
  if (value === undefined) return phase === 'failed' ? <FailedNotice retry={reload} /> : loading;
  return (
    <>
      {phase === 'failed' ? <FailedNotice isRow retry={reload} text="The page could not be refreshed." /> : null}
      {children(value)}
    </>
  );
}
