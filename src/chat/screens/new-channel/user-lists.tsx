import { Pressable, StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { Icon } from '@/ui/icons/Icon';
import { UserItem } from '@/ui/rows/UserItem';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextCaption, TextHead } from '@/ui/text/texts';
import { MemberPhoto } from '../../components/MemberPhoto';
import type { Candidate } from './choice';

interface ChoiceProps {
  chosen: Candidate[];
  toggle: (person: Candidate) => void;
}

function ChosenUserItem({ member, onPress }: { member: Candidate; onPress: () => void }) {
  return (
    <Pressable
      accessibilityLabel={`Remove ${member.fullName ?? ''}`}
      accessibilityRole="button"
      onPress={onPress}
      style={styles.item}
    >
      <MemberPhoto photo={member.photo} />
      <View style={styles.close}>
        <Icon name="iconOutlineGray2NavigationClose" size={16} />
      </View>
      <TextCaption numberOfLines={2} style={styles.name}>
        {member.fullName}
      </TextCaption>
    </Pressable>
  );
}

/** The strip of those chosen so far; a press takes one out. */
export function ChosenUserList({ chosen, toggle }: ChoiceProps) {
  if (chosen.length === 0) return null;
  return (
    <View>
      <ScrollView
        contentContainerStyle={styles.strip}
        horizontal
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
      >
        {chosen.map((member) => (
          <ChosenUserItem key={member.userId} member={member} onPress={() => toggle(member)} />
        ))}
      </ScrollView>
    </View>
  );
}

export function UserList({ title, users, chosen, toggle }: ChoiceProps & { title: string; users: Candidate[] }) {
  if (users.length === 0) return null;
  return (
    <View style={styles.list}>
      <TextHead accessibilityRole="header" size={3}>
        {title}
      </TextHead>
      {users.map((user) => (
        <UserItem
          chosen={chosen.some(({ userId }) => userId === user.userId)}
          key={user.userId}
          member={user}
          onPress={() => toggle(user)}
        />
      ))}
    </View>
  );
}

export const NobodyFound = () => (
  <TextHead color="gray4" size={4} style={styles.list} textAlign="center">
    Nobody to add.
  </TextHead>
);

const styles = StyleSheet.create({
  strip: { height: 96, paddingLeft: SectionMargin / 2, paddingRight: SectionMargin },
  item: { width: 64, height: 80, marginTop: 16, marginRight: 8, alignItems: 'center' },
  name: { textAlign: 'center' },
  close: { position: 'absolute', top: 0, right: 0 },
  list: { paddingHorizontal: SectionMargin, paddingVertical: 16 },
});
