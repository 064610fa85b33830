import { memo } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useLoop } from '@/ui/loading/use-loop';
import { css } from '../../theme/css';
import { themed, useChatTheme } from '../../theme/themed';

const TURN_MS = 800;

function SpinnerView() {
  const { colors, spinner } = useChatTheme();
  const rotate = useLoop(TURN_MS).interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return (
    <Animated.View
      accessibilityLabel="Loading"
      accessibilityRole="progressbar"
      accessible
      style={[
        styles.ring,
        { borderColor: colors.primary, borderRightColor: 'transparent', transform: [{ rotate }] },
        css(spinner),
      ]}
    />
  );
}
SpinnerView.themePath = 'spinner';

/** An open ring that turns, in the chat theme's primary colour. */
export const Spinner = memo(themed<object>(SpinnerView));

const styles = StyleSheet.create({
  ring: { width: 30, height: 30, margin: 5, borderWidth: 2, borderRadius: 15 },
});
