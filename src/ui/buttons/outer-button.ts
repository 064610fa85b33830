/** For a pressable row or card that holds further buttons: `<Pressable {...outerButton} onPress={…}>`. */
export const outerButton = { accessibilityRole: 'button' } as const;
