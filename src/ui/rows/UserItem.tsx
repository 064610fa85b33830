/*
 * Draws a person's photo and name with a radio mark at the end. The mark is the one part that
 * reacts to a press, and it shows `chosen` as given, so the owner keeps track of who is picked. A
 * `hidden` person stays in the list at half opacity and loses the mark, which means `onPress`
 * can't be called for them.
 */
import { View } from 'react-native';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { RadioButton, type RadioButtonProps } from '@/ui/marks/RadioButton';
import { TextBody } from '@/ui/text/texts';
import { RequestInnerWrapper } from './RequestInnerWrapper';

export interface UserItemProps extends Pick<RadioButtonProps, 'isMultiple'> {
  member: { fullName?: string | null; photo?: string | null };
  /** Called by the radio mark. */
  onPress?: () => void;
  chosen?: boolean;
  /** Dims a person who can't be chosen. */
  hidden?: boolean;
}

/** A person to choose. */
export function UserItem({ member, onPress, chosen, hidden, isMultiple }: UserItemProps) {
  // A null or missing name becomes an empty text, here and in the label of the mark.
  const name = member.fullName ?? '';
  return (
    <View
      style={{ width: '100%', minHeight: 72, flexDirection: 'row', alignItems: 'center', opacity: hidden ? 0.5 : 1 }}
    >
      <View style={{ width: 44, height: 44, marginRight: 12, borderRadius: 44, overflow: 'hidden' }}>
        <ImageWrapper
          height="100%"
          // Records without a photo may carry the word "string" in its place.
          photoUrl={member.photo === 'string' ? undefined : member.photo}
          type="avatar"
          width="100%"
        />
      </View>
      <RequestInnerWrapper>
        <TextBody numberOfLines={2} style={{ maxWidth: '85%' }}>
          {name}
        </TextBody>
        {hidden ? null : (
          <RadioButton accessibilityLabel={name} checked={chosen} isMultiple={isMultiple} onPress={onPress} />
        )}
      </RequestInnerWrapper>
    </View>
  );
}
