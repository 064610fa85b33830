/*
 * A text-only message input that keeps the draft in local state and hands the finished text to a
 * callback. The giphy switch has no state of its own: it is on while the text begins with the
 * command, and pressing it adds or strips that prefix, so typing the command by hand turns it on
 * too. The second component binds the input to the current channel.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { noteFailure } from '@/foundation/reporting/faults';
import { IMAGE_URL } from '@/foundation/settings';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextInput } from '@/ui/inputs/TextInput';
import { TextBody } from '@/ui/text/texts';
import type { ChatChannel } from '../client/chat-client';
import { useCurrentChannel } from '../kit/contexts';

interface CustomChatInputProps {
  channel: Pick<ChatChannel, 'keystroke'>;
  sendMessage: (message: { text: string }) => void;
}

/** @unused The older message input: text only, with a switch for the giphy command. */
export function CustomChatInput({ channel, sendMessage }: CustomChatInputProps) {
  const [text, setText] = useState('');
  const [isFocused, setFocused] = useState(false);
  const { bottom } = useSafeAreaInsets();
  // Blank text cannot be sent, but the spaces around other text are kept: `send` passes it on
  // untrimmed.
  const canSend = text.trim() !== '';
  // Pressing the switch turns 'cat' into '/giphy cat' and back again. The space is optional in
  // both the test and the removal, so '/giphycat' counts as well.
  const isGiphy = text.startsWith('/giphy');

  function change(typed: string) {
    setText(typed);
    // Emptying the field does not count as a keystroke. Neither does the giphy switch, which sets
    // the text without coming through here.
    if (typed) channel.keystroke();
  }

  function send() {
    sendMessage({ text });
    // The field empties at once, without waiting for the outcome of the sending.
    setText('');
  }

  // The safe-area inset is needed only while the field has no focus. With an inset of 34 the
  // bottom padding is 41, and it drops to 7 on focus.
  return (
    <View style={[styles.row, { paddingBottom: (isFocused ? 0 : bottom) + 7 }]}>
      <Pressable
        accessibilityLabel="Giphy"
        accessibilityRole="switch"
        aria-checked={isGiphy}
        onPress={() => setText(isGiphy ? text.replace(/^\/giphy ?/, '') : `/giphy ${text}`)}
      >
        <ImageWrapper
          backgroundColor="white"
          height={24}
          photoUrl={`${IMAGE_URL}/icon/${isGiphy ? 'iconOnChatgif' : 'iconOffChatgif2'}@3x.png`}
          width={24}
        />
      </Pressable>
      <TextInput
        accessibilityLabel="Write a message"
        multiline
        onBlur={() => setFocused(false)}
        onChangeText={change}
        onFocus={() => setFocused(true)}
        placeholder="Write a message"
        placeholderTextColor={ColorSet.gray5}
        style={styles.field}
        value={text}
      />
      <Pressable accessibilityRole="button" disabled={!canSend} onPress={send}>
        <TextBody color={canSend ? 'primary8' : 'gray5'}>Send</TextBody>
      </Pressable>
    </View>
  );
}

/** @unused */
export function CustomChatInputWithChannelContext() {
  const { channel } = useCurrentChannel();
  // A failed message shows its own error in the list.
  return (
    <CustomChatInput channel={channel} sendMessage={(message) => channel.sendMessage(message).catch(noteFailure)} />
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    minHeight: 48,
    paddingHorizontal: SectionMargin,
    borderTopWidth: 1,
    borderTopColor: ColorSet.gray8,
  },
  field: { width: '75%', fontSize: 16 },
});
