import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Three square tiles to a row. They shrink where the screen is narrow. */
export const PhotoTiles = ({ children }: { children: ReactNode }) => <View style={styles.tiles}>{children}</View>;

export const PhotoTile = ({ children }: { children: ReactNode }) => <View style={styles.tile}>{children}</View>;

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tile: { width: '31%', maxWidth: 101, aspectRatio: 1, borderRadius: 4, overflow: 'hidden' },
});
