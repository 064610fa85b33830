import { StyleSheet, Text, View } from 'react-native';
import { APP_FORCE_REFRESH_REQUEST } from '@/foundation/common/actions';
import { RowHeight } from '@/foundation/grid';
import { navigate } from '@/foundation/navigation/service';
import { action } from '@/foundation/store/actions';
import { useAppDispatch } from '@/foundation/store/hooks';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { TextHead } from '@/ui/text/texts';
import { dispatchConnectChatServer } from '../../actions';
import { Spinner } from './Spinner';

export interface IndicatorProps {
  listType?: 'channel' | 'message' | 'default';
}

const LOADING = { channel: 'Loading channels ...', message: 'Loading messages ...', default: 'Loading ...' };

export function LoadingIndicator({ listType = 'default' }: IndicatorProps) {
  return (
    <View style={styles.centre}>
      <Spinner />
      <Text style={styles.loading}>{LOADING[listType]}</Text>
    </View>
  );
}

export function LoadingErrorIndicator({ listType = 'default' }: IndicatorProps) {
  const dispatch = useAppDispatch();
  if (listType === 'message') return <Text>Error loading messages for this channel ...</Text>;
  if (listType === 'default') return <Text>Error loading</Text>;
  function refresh() {
    dispatch(dispatchConnectChatServer());
    dispatch(action(APP_FORCE_REFRESH_REQUEST));
  }
  return (
    <View style={styles.section}>
      <TextHead color="gray1" size={4} textAlign="center">
        Your chats could not be loaded.
      </TextHead>
      <PrimaryButton onPress={refresh} size="large" text="Refresh Chat" />
    </View>
  );
}

export function EmptyStateIndicator({ listType = 'default' }: IndicatorProps) {
  if (listType === 'message') return null;
  if (listType === 'default') return <Text>No itens exist</Text>;
  return (
    <View style={styles.section}>
      <TextHead color="gray1" size={4} textAlign="center">
        You have no messages.
      </TextHead>
      <PrimaryButton onPress={() => navigate('Explore')} size="large" text="Explore QUORVEL" />
    </View>
  );
}

const styles = StyleSheet.create({
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  loading: { marginTop: 20, fontSize: 14, fontWeight: '600' },
  section: { marginTop: 4 * RowHeight, gap: 4 * RowHeight },
});
