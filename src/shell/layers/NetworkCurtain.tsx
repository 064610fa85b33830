import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { useAppSelector } from '@/foundation/store/hooks';
import { recheckReachability } from '@/platform/network';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ModalWindow } from '@/ui/modal/ModalWindow';
import { NoNetworkPicture } from '@/ui/pictures/NoNetworkPicture';
import { TextBody, TextHead } from '@/ui/text/texts';

/** Covers the app while it is offline, and disappears by itself when the connection is back. */
export function NetworkCurtain() {
  const reachable = useAppSelector((state) => state.common.isInternetReachable);
  if (reachable) return null;
  return (
    <ModalWindow aboveModals accessibilityLabel="No Internet Connection" visible>
      <View style={styles.curtain} testID="network-curtain">
        <View style={styles.picture}>
          <NoNetworkPicture height={125} width={156} />
        </View>
        <TextHead size={2} textAlign="center">
          No Internet Connection
        </TextHead>
        <TextBody style={styles.text} textAlign="center">
          {'Slow or no internet connection. '}
        </TextBody>
        <TextBody size={1} style={styles.advice} textAlign="center">
          Please check your network settings.
        </TextBody>
        <PrimaryButton checkNetwork={false} onPress={recheckReachability} size="large" text="Retry" />
      </View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  curtain: { ...StyleSheet.absoluteFill, justifyContent: 'center', padding: 24, backgroundColor: ColorSet.white },
  picture: { alignItems: 'center', marginBottom: 56 },
  text: { marginTop: 8 },
  advice: { marginBottom: 32 },
});
