import { StyleSheet, Text } from 'react-native';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextHead } from '@/ui/text/texts';

interface Failure {
  message?: string;
  /** The reply of a request that was refused. */
  response?: { status: number; data?: unknown };
}

/** What went wrong, for the user to pass on: the reply's status and body, or the error's message. */
export function FailureDetails({ error }: { error: unknown }) {
  const { response, message }: Failure = Object(error);
  const details = response ? response.data : message;
  return (
    <>
      <TextHead size={3}>{response ? `ERROR [${response.status}]` : 'ERROR'}</TextHead>
      {details ? (
        <ScrollView nestedScrollEnabled style={styles.box}>
          <Text selectable style={styles.text}>
            {JSON.stringify(details)}
          </Text>
        </ScrollView>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  box: { maxHeight: 50, backgroundColor: '#efefef', paddingHorizontal: 8, paddingVertical: 4, borderRadius: 4 },
  text: { color: '#777777' },
});
