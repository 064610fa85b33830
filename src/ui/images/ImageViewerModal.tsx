/*
 * Shows one picture on a black full-screen modal, with a close button above it and a spinner until
 * the picture reports the end of loading. The caller owns `visible`; the close button and a
 * backdrop press only call `closeModal`.
 */
import { useState } from 'react';
import { ActivityIndicator, Pressable, StatusBar, StyleSheet, View } from 'react-native';
import { hasNotch } from '@/platform/device-shape';
import { system } from '@/platform/system';
import { Icon } from '@/ui/icons/Icon';
import { KitModal } from '@/ui/modal/KitModal';
import { PhotoView } from './PhotoView';

interface ImageViewerModalProps {
  visible: boolean;
  closeModal: () => void;
  /** The picture's address. */
  photo?: string;
}

/**
 * Room for the iOS status bar, added to the header's 40: 90 in all with a notch, 60 without. On
 * Android the screen's top padding does this instead.
 */
const IOS_BAR = hasNotch ? 50 : 20;
const HEADER_OFFSET = system === 'ios' ? IOS_BAR : 0;

/** A picture on the whole screen, to be enlarged with two fingers. */
export function ImageViewerModal({ visible, closeModal, photo }: ImageViewerModalProps) {
  // Holds the address that finished loading, not a flag, so a new `photo` brings the spinner back
  // at once without a reset.
  const [loaded, setLoaded] = useState<string>();
  return (
    <KitModal accessibilityLabel="Photo" onBackdropPress={closeModal} placement="fill" visible={visible}>
      <View style={styles.screen}>
        <View style={styles.header}>
          <Pressable accessibilityLabel="Close photo" accessibilityRole="button" hitSlop={12} onPress={closeModal}>
            <Icon name="iconOutlineGray9NavigationClose" size={20} />
          </Pressable>
        </View>
        {photo ? <PhotoView key={photo} onLoadEnd={() => setLoaded(photo)} photo={photo} /> : null}
        {photo && loaded !== photo ? (
          <ActivityIndicator aria-label="Loading" color="#fff" style={[StyleSheet.absoluteFill, styles.spinner]} />
        ) : null}
      </View>
    </KitModal>
  );
}

const styles = StyleSheet.create({
  // Android draws the modal behind the status bar.
  screen: { flex: 1, paddingTop: StatusBar.currentHeight ?? 0, backgroundColor: '#000' },
  header: {
    zIndex: 10,
    flexDirection: 'row',
    alignItems: 'flex-end',
    height: HEADER_OFFSET + 40,
    paddingHorizontal: 16,
    paddingBottom: 8,
    backgroundColor: '#000',
  },
  spinner: { pointerEvents: 'none' },
});
