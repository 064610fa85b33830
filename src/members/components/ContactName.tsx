import { View } from 'react-native';
import { TextBody, TextCaption } from '@/ui/text/texts';
import type { MemberUserInfo } from '../records';

export const nameOf = ({ firstName, lastName }: Pick<MemberUserInfo, 'firstName' | 'lastName'>) =>
  `${firstName} ${lastName}`;

/** A contact's name and caption. It takes the free width of its row. */
export const ContactName = ({ contact, caption }: { contact: MemberUserInfo; caption: string | null }) => (
  <View style={{ flex: 1, gap: 2 }}>
    {caption ? (
      <TextCaption numberOfLines={1} size={1}>
        {caption}
      </TextCaption>
    ) : null}
    <TextBody numberOfLines={1}>{nameOf(contact)}</TextBody>
  </View>
);
