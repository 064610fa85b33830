/*
 * Shows one picture at a time on a black screen, with a close button and, if there are several,
 * arrows and a counter. The parent owns the index: arrows and swipes only ask for a new one
 * through `onIndexChange`, and the view moves when it comes back as a prop. The only state kept
 * here is which address has finished loading.
 */
import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { useWindowInsets } from '@/platform/device-shape';
import { Icon } from '@/ui/icons/Icon';
import { PhotoView } from '@/ui/images/PhotoView';
import { TextBody } from '@/ui/text/texts';
import { css } from '../../theme/css';
import { useChatTheme } from '../../theme/themed';
import { CloseButton } from './CloseButton';

function GalleryHeader({ onClose }: { onClose: () => void }) {
  const { header } = useChatTheme().message.gallery;
  return (
    <View style={[styles.header, css(header.container)]}>
      <Pressable
        accessibilityLabel="Close photo"
        accessibilityRole="button"
        hitSlop={12}
        onPress={onClose}
        style={[styles.close, css(header.button)]}
      >
        <CloseButton />
      </Pressable>
    </View>
  );
}

/**
 * `to` serves both as the spoken label and as the choice of icon. At either end of the row the
 * arrow stays in place, grey and without effect, so the counter does not shift.
 */
function Arrow({ to, disabled, onPress }: { to: 'Previous' | 'Next'; disabled: boolean; onPress: () => void }) {
  return (
    <Pressable
      {...{ disabled, onPress }}
      accessibilityLabel={`${to} photo`}
      accessibilityRole="button"
      style={styles.arrow}
    >
      <Icon
        color={disabled ? 'gray4' : 'white'}
        height={18}
        name={to === 'Next' ? 'rightArrow' : 'iconOutlineGray9NavigationBack'}
        width={11}
      />
    </Pressable>
  );
}

interface GalleryViewerProps {
  addresses: string[];
  index: number;
  onIndexChange: (index: number) => void;
  onClose: () => void;
}

/** The pictures of a message on the whole screen: a swipe sideways leads to the next, one down closes. */
export function GalleryViewer({ addresses, index, onIndexChange, onClose }: GalleryViewerProps) {
  const { top, bottom } = useWindowInsets();
  // An address and not a flag, so that moving on brings the spinner back without a reset: the new
  // address differs from the stored one until its own load ends.
  const [loaded, setLoaded] = useState<string>();
  const address = addresses[index] ?? '';
  // Keeps the index within the list, as a swipe has no disabled state like the arrows. With three
  // pictures at index 2, a step of 1 gives min(2, 3) = 2 and the same picture stays.
  const step = (by: number) => onIndexChange(Math.max(0, Math.min(addresses.length - 1, index + by)));
  // Looked up by the direction that `PhotoView` reports, so the keys must match its names. The
  // picture follows the finger: a swipe to the left brings the next one.
  const swipes = { left: () => step(1), right: () => step(-1), down: onClose };
  return (
    <View style={[styles.screen, { paddingTop: top, paddingBottom: bottom }]}>
      <View style={styles.screen}>
        <GalleryHeader onClose={onClose} />
        <PhotoView key={index} onLoadEnd={() => setLoaded(address)} onSwipe={(to) => swipes[to]()} photo={address} />
        {loaded === address ? null : (
          <ActivityIndicator accessibilityLabel="Loading" color={ColorSet.white} style={styles.spinner} />
        )}
        {addresses.length > 1 ? (
          <View style={styles.footer}>
            <Arrow disabled={index === 0} onPress={() => step(-1)} to="Previous" />
            <TextBody color="white">{`${index + 1} / ${addresses.length}`}</TextBody>
            <Arrow disabled={index === addresses.length - 1} onPress={() => step(1)} to="Next" />
          </View>
        ) : null}
      </View>
    </View>
  );
}

/**
 * The header lies over the picture, and 'box-none' lets touches beside the close button through to
 * it. It is rendered before the picture, so it needs the `zIndex` to stay on top.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#000' },
  header: { position: 'absolute', zIndex: 1, width: '100%', alignItems: 'flex-end', pointerEvents: 'box-none' },
  close: { width: 30, height: 30, marginTop: 20, marginRight: 20, borderRadius: 20 },
  spinner: { position: 'absolute', inset: 0, pointerEvents: 'none' },
  footer: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 16 },
  arrow: { width: 56, height: 56, alignItems: 'center', justifyContent: 'center' },
});
