import { ActivityIndicator } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { FailedNotice } from '@/ui/page/Notice';

interface UnknownProps {
  /** Such as "account". */
  what: string;
  hasFailed: boolean;
  retry: () => void;
}

/** Stands in place of settings that have not been read: nothing may say meanwhile that there are none. */
export const Unknown = ({ what, hasFailed, retry }: UnknownProps) =>
  hasFailed ? (
    <FailedNotice isRow retry={retry} text={`Your ${what} could not be loaded.`} />
  ) : (
    <ActivityIndicator accessibilityLabel="Loading" color={ColorSet.gray5} style={{ marginVertical: 24 }} />
  );
