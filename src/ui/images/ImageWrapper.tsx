import { useState } from 'react';
import {
  ActivityIndicator,
  type DimensionValue,
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { type ColorKey, ColorSet } from '@/foundation/colors';
import { isImageAddress } from './image-address';
import { Placeholder } from './Placeholder';
import { RemotePicture, type RemotePictureProps } from './RemotePicture';

export interface ImageWrapperProps extends Pick<RemotePictureProps, 'accessibilityLabel' | 'accessibilityHint'> {
  /** Loaded only when it is the address of a picture. */
  photoUrl?: string | null;
  /** The address is known to be a picture's, whatever it looks like. */
  isPicture?: boolean;
  width?: DimensionValue;
  height?: DimensionValue;
  style?: StyleProp<ViewStyle>;
  onError?: () => void;
  backgroundColor?: ColorKey;
  /** Without a photo, an avatar shows a person. */
  type?: 'avatar';
  /** A picture shipped with the app, shown without a photo. */
  assetUrl?: ImageSourcePropType;
  borderRadius?: number;
  testID?: string;
}

/** The frame for every remote picture. It shows a placeholder when the URL is missing, invalid or fails to load. */
export function ImageWrapper(props: ImageWrapperProps) {
  const { photoUrl, width, height, style, onError, backgroundColor = 'gray7', type, assetUrl, borderRadius } = props;
  const { isPicture = isImageAddress(photoUrl), accessibilityLabel, accessibilityHint, testID } = props;
  const [outcome, setOutcome] = useState<{ of: string; failed: boolean }>();
  const address = (isPicture && photoUrl) || undefined;
  const settled = address !== undefined && outcome?.of === address;
  const failed = settled && outcome.failed;

  const picture = () => {
    if (address && !failed) {
      return (
        <RemotePicture
          accessibilityHint={accessibilityHint}
          accessibilityLabel={accessibilityLabel}
          address={address}
          onError={() => {
            setOutcome({ of: address, failed: true });
            onError?.();
          }}
          onLoad={() => setOutcome({ of: address, failed: false })}
        />
      );
    }
    if (assetUrl && !failed) return <Image resizeMode="contain" source={assetUrl} style={styles.full} />;
    return <Placeholder kind={type === 'avatar' && !failed ? 'person' : 'picture'} />;
  };

  const frame = failed ? styles.failed : { backgroundColor: ColorSet[backgroundColor], borderRadius };
  return (
    <View style={[styles.box, { width, height }, frame, style]} testID={testID}>
      {address && !settled ? <ActivityIndicator aria-hidden color={ColorSet.gray5} style={styles.spinner} /> : null}
      {picture()}
    </View>
  );
}

/**
 * A browser loads a picture only when it comes near the screen. Until then its spinner would turn unseen, and a hundred of them
 * slow the whole page.
 */
const stillOffScreen = { contentVisibility: 'auto' } as ViewStyle;

const styles = StyleSheet.create({
  box: { justifyContent: 'center', alignItems: 'center', overflow: 'hidden' },
  failed: { backgroundColor: ColorSet.gray7 },
  full: { width: '100%', height: '100%' },
  spinner: { ...stillOffScreen, position: 'absolute', zIndex: 1 },
});
