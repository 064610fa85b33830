import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { FailedNotice } from './Notice';
import type { PageData } from './use-page-data';

interface PagePartProps<Value> {
  data: Pick<PageData<Value>, 'phase' | 'value' | 'reload'>;
  /** Begins the sentence "… could not be loaded." */
  what: string;
  /** It stands in a section that has side margins already. */
  isInset?: boolean;
  children: (value: Value) => ReactNode;
}

/** Does for some rows of a page what `Page` does for a whole one. */
export function PagePart<Value>({ data, what, isInset, children }: PagePartProps<Value>) {
  const { phase, value, reload } = data;
  if (value === undefined && phase !== 'failed')
    return <ActivityIndicator accessibilityLabel="Loading" color={ColorSet.gray5} style={styles.loading} />;
  const failure = value === undefined ? 'loaded' : 'refreshed';
  return (
    <>
      {phase === 'failed' ? (
        <View style={[styles.failed, isInset && styles.inset]}>
          <FailedNotice isRow retry={reload} text={`${what} could not be ${failure}.`} />
        </View>
      ) : null}
      {value === undefined ? null : children(value)}
    </>
  );
}

const styles = StyleSheet.create({
  loading: { marginVertical: 16 },
  failed: { marginVertical: 6 },
  inset: { marginHorizontal: -SectionMargin },
});
