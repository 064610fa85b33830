import type { ReactNode } from 'react';
import { ActivityIndicator } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { FailedNotice } from './Notice';
import type { PageData } from './use-page-data';

interface PagePartProps<Value> {
  data: Pick<PageData<Value>, 'phase' | 'value' | 'reload'>;
  /** Begins the sentence "… could not be loaded." */
  what: string;
  children: (value: Value) => ReactNode;
}

/** Does for some rows of a page what `Page` does for a whole one. */
export function PagePart<Value>({ data: { phase, value, reload }, what, children }: PagePartProps<Value>) {
  if (value === undefined && phase !== 'failed')
    return <ActivityIndicator accessibilityLabel="Loading" color={ColorSet.gray5} style={{ marginVertical: 15 }} />;
  const failure = value === undefined ? 'loaded' : 'refreshed';
  return (
    <>
      {phase === 'failed' ? <FailedNotice isRow retry={reload} text={`${what} could not be ${failure}.`} /> : null}
      {value === undefined ? null : children(value)}
    </>
  );
}
