import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, type TextInput as TextInputHandle, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { afterPause } from '@/foundation/time/pause';
import { useBottomInset } from '@/platform/device-shape';
import { system } from '@/platform/system';
import { TextBody } from '@/ui/text/texts';
import { TextInput } from './TextInput';

interface CommentInputProps {
  /** The screen owns the text: the bar never empties it, so nothing is lost when sending fails. */
  value: string;
  setValue?: (text: string) => void;
  addComment?: () => void;
  autoFocus?: boolean;
  maxLength?: number;
}

/** The screen has settled by then, so that the keyboard comes up smoothly. */
const FOCUS_AFTER_MS = 500;

/** The bar at the foot of a screen with comments. */
export function CommentInput(props: CommentInputProps) {
  const { value, setValue, addComment, autoFocus = false, maxLength = 250 } = props;
  const input = useRef<TextInputHandle>(null);
  const [focused, setFocused] = useState(false);
  const bottomInset = useBottomInset();
  const enabled = value.trim() !== '';

  useEffect(() => {
    if (!autoFocus) return;
    return afterPause(FOCUS_AFTER_MS, () => input.current?.focus());
  }, [autoFocus]);

  function send() {
    // In a browser the button holds the focus, and would drop it when it goes grey.
    if (system === 'other') input.current?.focus();
    addComment?.();
  }

  return (
    <View style={[styles.bar, { marginBottom: focused ? 0 : bottomInset }]}>
      <TextInput
        accessibilityLabel="Add a comment"
        disableFullscreenUI
        maxLength={maxLength}
        multiline
        onBlur={() => setFocused(false)}
        onChangeText={setValue}
        onFocus={() => setFocused(true)}
        placeholder="Add a comment"
        placeholderTextColor={ColorSet.gray5}
        ref={input}
        style={styles.input}
        testID="test-comment-input"
        value={value}
      />
      <Pressable
        accessibilityRole="button"
        disabled={!enabled}
        onPress={send}
        style={styles.reply}
        testID="test-reply-button"
      >
        <TextBody color={enabled ? 'primary8' : 'gray5'} testID="test-reply-button-text">
          Reply
        </TextBody>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    width: '100%',
    minHeight: 48,
    maxHeight: 86,
    paddingVertical: 8,
    paddingHorizontal: SectionMargin,
    borderTopWidth: 1,
    borderTopColor: ColorSet.gray8,
    backgroundColor: ColorSet.white,
  },
  input: {
    width: '80%',
    minHeight: 32,
    maxHeight: '100%',
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 17,
    fontSize: 16,
    lineHeight: 20,
    color: ColorSet.gray2,
    backgroundColor: ColorSet.gray9,
  },
  reply: { flex: 1, alignSelf: 'stretch', justifyContent: 'flex-end', alignItems: 'center', paddingBottom: 5 },
});
