import { Animated, Pressable, StyleSheet, Text } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { useAnimation } from '@/ui/page/use-animation';
import { css } from '../theme/css';
import { useChatTheme } from '../theme/themed';

interface MessageNotificationProps {
  showNotification?: boolean;
  onClick: () => void;
}

/** The "new messages" button for a user who has scrolled up. It fades in, and disappears without animation. */
export function MessageNotification({ showNotification = true, onClick }: MessageNotificationProps) {
  const { messageNotification, messageNotificationText } = useChatTheme().messageList;
  const opacity = useAnimation({ doAnimation: showNotification, duration: 500, useNativeDriver: true });
  if (!showNotification) return null;
  return (
    <Animated.View style={[styles.place, { opacity }]}>
      <Pressable
        accessibilityRole="button"
        hitSlop={8}
        onPress={onClick}
        style={[styles.pill, css(messageNotification)]}
      >
        <Text style={[styles.text, css(messageNotificationText)]}>New Messages Below</Text>
      </Pressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', bottom: 0, alignSelf: 'center', marginBottom: 15, transform: [{ translateY: 9 }] },
  pill: {
    minWidth: 150,
    minHeight: 27,
    paddingHorizontal: 10,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 13,
    backgroundColor: ColorSet.primary8,
  },
  text: { color: ColorSet.white, fontSize: 12, fontWeight: '600' },
});
