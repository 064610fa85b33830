import { type ComponentRef, type ComponentType, useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { system } from '@/platform/system';
import { TextInput, type TextInputProps } from '@/ui/inputs/TextInput';
import { useLater } from '@/ui/page/use-later';
import { TextCaption } from '@/ui/text/texts';
import { useAlertText } from '@/ui/text/use-alert-text';
import { CommandsItem } from '../../components/CommandsItem';
import { useCurrentChannel } from '../contexts';
import { Quote } from '../message/Quote';
import { withCommand } from './commands';
import { InputButton } from './InputButton';
import { InputContext, useInputState } from './input-state';
import { UploadPreviews } from './UploadPreviews';

/** The overlay restores the previous focus when it closes, so the input is focused only after that. */
const OVERLAY_GONE_MS = 400;

interface MessageInputProps {
  /** Left of the text field. Both find the input's state with `useMessageInputContext`. */
  InputButtons: ComponentType;
  SendButton: ComponentType;
  textInputProps: Pick<TextInputProps, 'placeholder' | 'onFocus' | 'onBlur'>;
}

/** The row in which a message is written, under all that will go out with it. */
export function MessageInput({ InputButtons, SendButton, textInputProps }: MessageInputProps) {
  const { quotedMessage, clearQuotedMessage } = useCurrentChannel();
  const input = useInputState();
  const { text, setText, suggestedCommands, sendMessage } = input;
  useAlertText(input.obstacle);
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  const later = useLater();

  const quotedId = quotedMessage?.id;
  const lastQuotedId = useRef(quotedId);
  useEffect(() => {
    // A draft that is opened again leaves the keyboard closed.
    if (quotedId && quotedId !== lastQuotedId.current) later(() => field.current?.focus(), OVERLAY_GONE_MS);
    lastQuotedId.current = quotedId;
  }, [quotedId, later]);

  function send() {
    sendMessage();
    // In a browser the button has taken the focus from the field, which closes a phone's keyboard.
    if (text && system === 'other') field.current?.focus();
  }

  return (
    <InputContext value={{ ...input, sendMessage: send }}>
      <View style={styles.input}>
        {suggestedCommands.length > 0 ? <TextCaption style={styles.heading}>Commands</TextCaption> : null}
        {suggestedCommands.map((command) => (
          <Pressable
            accessibilityRole="button"
            key={command.name}
            onPress={() => {
              setText(withCommand(text, command));
              field.current?.focus();
            }}
            style={styles.command}
          >
            <CommandsItem item={command} />
          </Pressable>
        ))}
        {quotedMessage ? (
          <View style={styles.answering}>
            <View style={styles.quote}>
              <Quote message={quotedMessage} />
            </View>
            <InputButton icon="close" label="Remove the quote" onPress={clearQuotedMessage} />
          </View>
        ) : null}
        <UploadPreviews />
        {input.obstacle ? (
          <TextCaption accessibilityRole="alert" color="primary7" size={1} style={styles.obstacle}>
            {input.obstacle}
          </TextCaption>
        ) : null}
        <View style={styles.row}>
          <InputButtons />
          <TextInput
            {...textInputProps}
            accessibilityLabel={textInputProps.placeholder}
            multiline
            onChangeText={setText}
            placeholderTextColor={ColorSet.gray5}
            ref={field}
            style={styles.field}
            value={text}
          />
          <SendButton />
        </View>
      </View>
    </InputContext>
  );
}

const styles = StyleSheet.create({
  input: { borderTopWidth: 1, borderColor: ColorSet.gray8 },
  heading: { paddingHorizontal: 16, paddingTop: 12 },
  command: { paddingHorizontal: 16, paddingVertical: 8 },
  answering: { flexDirection: 'row', alignItems: 'center', paddingTop: 8, paddingLeft: 16, paddingRight: 4 },
  quote: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'flex-end', paddingHorizontal: 4, paddingVertical: 8 },
  field: {
    flex: 1,
    minHeight: 40,
    maxHeight: 120,
    marginHorizontal: 4,
    paddingHorizontal: 14,
    paddingTop: 10,
    paddingBottom: 10,
    borderRadius: 20,
    backgroundColor: ColorSet.gray8,
    color: ColorSet.gray2,
    fontSize: 16,
    lineHeight: 20,
  },
  obstacle: { paddingHorizontal: 12, paddingTop: 8 },
});
