/*
 * Draws the bar in which a comment is typed, with its tags above and the person answered before
 * the text. What is typed belongs to the caller: each edit goes out through change, naming just
 * the part that differs, and returns in typed. Only the caret position is kept here, to decide
 * when Backspace should end the reply. The Post button appears only while isSendable accepts what
 * is typed.
 */
import { type Ref, useRef } from 'react';
import { Pressable, StyleSheet, type TextInput as TextInputHandle, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { navigate } from '@/foundation/navigation/service';
import { useBottomInset } from '@/platform/device-shape';
import { IconPress } from '@/ui/buttons/IconPress';
import { TextInput } from '@/ui/inputs/TextInput';
import { TextBody } from '@/ui/text/texts';
import type { ChosenTagInfo } from '../../records';
import { firstNameOf, isSendable } from '../../shared/typed-comment';
import type { CommentField } from '../../shared/use-typed-comment';
import { TagChips } from '../TagChips';

interface BoardPostCommentInputProps extends CommentField {
  /**
   * Reaches the native text input itself, which lets the owner focus it.
   */
  ref?: Ref<TextInputHandle>;
  autoFocus?: boolean;
  maxLength?: number;
}

/**
 * The input bar for a comment or a reply. The name of the person replied to is shown before the text, but is not sent.
 */
export function BoardPostCommentInput({
  typed,
  change,
  submit,
  ref,
  autoFocus,
  maxLength = 250,
}: BoardPostCommentInputProps) {
  const { text, tags, target } = typed;
  const paddingBottom = useBottomInset();
  // A ref, since the position is needed only when a key is pressed and should not cause a render
  // each time the caret moves.
  const caret = useRef(0);
  // Undefined when nobody is answered; the placeholder is then shown in place of the name.
  const answered = target && firstNameOf(target.user);
  const removeReplyingTo = () => change({ target: undefined });
  // Takes the complete new list, not an addition. Both the chips and the ChooseTag screen use it,
  // and as it names only the tags, it carries no outdated text along.
  const setTags = (chosen: ChosenTagInfo[]) => change({ tags: chosen });

  return (
    <View style={[styles.bar, { paddingBottom }]}>
      {tags.length > 0 ? <TagChips onChange={setTags} tags={tags} /> : null}
      <View style={styles.line}>
        <IconPress
          icon="tag"
          label="Add a tag"
          onPress={() => navigate('ChooseTag', { chooseTags: setTags, selectedTags: tags, multiple: true })}
        />
        <View style={styles.field}>
          {answered ? (
            <Pressable
              aria-label={`Stop replying to ${answered}`}
              onPress={removeReplyingTo}
              role="button"
              style={styles.answered}
            >
              <TextBody color="link" numberOfLines={1}>
                {answered}
              </TextBody>
            </Pressable>
          ) : null}
          <TextInput
            aria-label="Add a comment"
            autoFocus={autoFocus}
            disableFullscreenUI
            maxLength={maxLength}
            multiline
            onChangeText={(next) => change({ text: next })}
            onKeyPress={({ nativeEvent }) => {
              // The key press is reported before the text changes, so text is still the old one.
              // With "a" typed and the caret at 1, the first Backspace deletes the letter and the
              // second, on the empty field, ends the reply.
              if (target && nativeEvent.key === 'Backspace' && (!text || caret.current === 0)) removeReplyingTo();
            }}
            onSelectionChange={({ nativeEvent }) => {
              // The end of the selection, not its start: with the first three letters selected it
              // is 3, so Backspace deletes them and keeps the person answered.
              caret.current = nativeEvent.selection.end;
            }}
            placeholder={answered ? undefined : 'Add a comment'}
            placeholderTextColor={ColorSet.gray5}
            ref={ref}
            style={styles.input}
            value={text}
          />
        </View>
        {isSendable(typed) ? (
          <Pressable onPress={submit} role="button" style={styles.post}>
            <TextBody color="primary8" weight={1}>
              Post
            </TextBody>
          </Pressable>
        ) : null}
      </View>
    </View>
  );
}

/**
 * One line of input is 40 high, 22 of line height plus 9 of padding above and below, as is the
 * Post button's minimum. The maximum of 106 fits four lines, 4 × 22 + 18; longer text scrolls. The
 * flex-end alignment keeps the buttons at the bottom as the field grows.
 */
const styles = StyleSheet.create({
  bar: { borderTopWidth: 1, borderTopColor: ColorSet.gray8, backgroundColor: ColorSet.white },
  line: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    paddingVertical: 6,
    paddingLeft: SectionMargin - 10,
    paddingRight: SectionMargin,
  },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 4,
    paddingHorizontal: 12,
    borderRadius: 20,
    backgroundColor: ColorSet.gray9,
  },
  answered: { maxWidth: '45%', paddingVertical: 9 },
  input: {
    flex: 1,
    minWidth: 0,
    maxHeight: 106,
    paddingHorizontal: 0,
    paddingTop: 9,
    paddingBottom: 9,
    fontSize: 16,
    lineHeight: 22,
    color: ColorSet.gray2,
  },
  post: { minHeight: 40, justifyContent: 'center', paddingLeft: 12 },
});
