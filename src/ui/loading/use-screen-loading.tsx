import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadingAnimation } from './LoadingAnimation';

/** A dimming layer over one screen: the screen places `render()` in its tree and ends it with `setLoading(false)`. */
export function useScreenLoading(atFirst: boolean) {
  const [loading, setLoading] = useState(atFirst);
  const render = () =>
    loading ? (
      <View accessibilityLabel="Loading" role="progressbar" style={styles.layer} testID="screen-loading">
        <LoadingAnimation color="white" width={80} />
      </View>
    ) : null;
  return { loading, setLoading, render };
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    top: 0,
    zIndex: 2,
    width: '100%',
    height: '100%',
    justifyContent: 'center',
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
});
