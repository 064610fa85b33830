import type { RemotePictureProps } from './RemotePicture';

/** A plain image element: lists of pictures load only what comes near the screen. */
export function RemotePicture({ address, fit = 'cover', onLoad, onError, accessibilityLabel }: RemotePictureProps) {
  return (
    <img
      alt={accessibilityLabel ?? ''}
      draggable={false}
      loading="lazy"
      onError={onError}
      onLoad={onLoad}
      src={address}
      style={{ display: 'block', width: '100%', height: '100%', objectFit: fit }}
    />
  );
}
