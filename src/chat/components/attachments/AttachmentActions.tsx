/*
 * Turns the actions of a chat attachment into a row of buttons and draws nothing when there are
 * none. It keeps no state: a press hands the action's name and value, with the press event, to
 * `actionHandler`, and has no effect without a handler. Colours are picked from the theme for each
 * button, and the theme's own button style comes after them in the list, so it wins where both set
 * a property.
 */
import { memo } from 'react';
import { type GestureResponderEvent, Pressable, StyleSheet, Text, View } from 'react-native';
import type { ChatAttachmentInfo } from '../../records';
import { css } from '../../theme/css';
import { themed, useChatTheme } from '../../theme/themed';

export type ActionHandler = (name: string, value: string, event: GestureResponderEvent) => void;

interface AttachmentActionsProps extends Pick<ChatAttachmentInfo, 'id' | 'actions'> {
  actionHandler?: ActionHandler;
}

function AttachmentActionsView({ id, actions, actionHandler }: AttachmentActionsProps) {
  const { container, button, buttonText } = useChatTheme().message.actions;
  if (!actions?.length) return null;
  return (
    <View style={[styles.row, css(container)]}>
      {actions.map(({ name, value, text, style }) => {
        // Whatever is not 'primary', a missing style included, counts as 'default', because the
        // keys below are built from this word: 'primary' reads `primaryBackgroundColor`,
        // `primaryBorderColor` and `primaryColor`.
        const kind = style === 'primary' ? 'primary' : 'default';
        const colors = { backgroundColor: button[`${kind}BackgroundColor`], borderColor: button[`${kind}BorderColor`] };
        return (
          <Pressable
            accessibilityRole="button"
            key={`${id}-${value}`}
            onPress={(event) => actionHandler?.(name, value, event)}
            style={[styles.button, colors, css(button)]}
          >
            <Text style={[{ color: buttonText[`${kind}Color`] }, css(buttonText)]}>{text}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}
AttachmentActionsView.themePath = 'message.actions';

/** The buttons under an attachment, such as "Send" and "Shuffle" under what a command has found. */
export const AttachmentActions = memo(themed(AttachmentActionsView));

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: 5 },
  button: { paddingHorizontal: 14, paddingVertical: 8, borderWidth: 1, borderRadius: 20 },
});
