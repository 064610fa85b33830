/*
 * Fills the page with a spinner while the start is loading, or with a failure notice and a log-out
 * link once it has failed. It holds no state of its own: the phase comes from the caller.
 */
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { HYDRATE_SCREEN_REQUEST } from '@/foundation/common/actions';
import { action } from '@/foundation/store/actions';
import { useAppDispatch } from '@/foundation/store/hooks';
import { LoadingSpinner } from '@/ui/loading/LoadingSpinner';
import { FailedNotice } from '@/ui/page/Notice';
import { TextBody } from '@/ui/text/texts';
import { SignOutRequest } from '../../actions';

/** What a signed-in user sees while the start takes long, and when the profile could not be read. */
export function SlowStart({ phase }: { phase: 'loading' | 'failed' }) {
  // Both ways out go through the store: the notice's retry asks for the start's data again, and
  // the link asks for a sign-out. The page changes when the caller passes another phase or stops
  // rendering it.
  const dispatch = useAppDispatch();
  return (
    <View style={styles.page}>
      {phase === 'loading' ? (
        <LoadingSpinner />
      ) : (
        <>
          <FailedNotice retry={() => dispatch(action(HYDRATE_SCREEN_REQUEST))} />
          <TextBody color="gray4" onPress={() => dispatch(SignOutRequest())} style={styles.link} textAlign="center">
            Log out
          </TextBody>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', backgroundColor: ColorSet.white },
  link: { alignSelf: 'center', padding: 8 },
});
