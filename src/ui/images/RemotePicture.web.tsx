import { useState } from 'react';
import type { RemotePictureProps } from './RemotePicture';

/** A plain image element: lists of pictures load only what comes near the screen. */
export function RemotePicture({ address, fit = 'cover', onLoad, onError, accessibilityLabel }: RemotePictureProps) {
  const [failed, setFailed] = useState<string>();
  // The browser would show its own sign for a broken picture.
  if (failed === address) return null;
  return (
    <img
      alt={accessibilityLabel ?? ''}
      draggable={false}
      loading="lazy"
      onError={() => {
        setFailed(address);
        onError?.();
      }}
      onLoad={onLoad}
      src={address}
      style={{ display: 'block', width: '100%', height: '100%', objectFit: fit }}
    />
  );
}
