import { Pressable, StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { Icon } from '@/ui/icons/Icon';
import { UserItem } from '@/ui/rows/UserItem';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextCaption, TextHead } from '@/ui/text/texts';
import { MemberPhoto } from '../../components/MemberPhoto';
import type { Candidate } from './choice';

interface ChoiceProps {
  chosenUsers: Candidate[];
  /** Chooses the person, or takes them out of the choice. */
  setUserStatus: (userId: number) => void;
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
        <Icon color="gray3" name="close" size={16} />
      </View>
      <TextCaption numberOfLines={2} style={styles.name}>
        {member.fullName}
      </TextCaption>
    </Pressable>
  );
}

/** The strip of those chosen so far; a press takes one out. */
export function ChosenUserList({ chosenUsers, setUserStatus }: ChoiceProps) {
  if (chosenUsers.length === 0) return null;
  return (
    <View>
      <ScrollView
        contentContainerStyle={styles.strip}
        horizontal
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
      >
        {chosenUsers.map((member) => (
          <ChosenUserItem key={member.userId} member={member} onPress={() => setUserStatus(member.userId)} />
        ))}
      </ScrollView>
    </View>
  );
}

interface UserListProps extends ChoiceProps {
  title?: string;
  users: Candidate[];
  /** These are dimmed, and cannot be chosen. */
  currentChatMembers?: number[];
}

export function UserList({ title, users, currentChatMembers, chosenUsers, setUserStatus }: UserListProps) {
  return (
    <View style={styles.list}>
      {title ? (
        <TextHead accessibilityRole="header" size={3}>
          {title}
        </TextHead>
      ) : null}
      {users.map((user) => (
        <UserItem
          chosen={chosenUsers.some(({ userId }) => userId === user.userId)}
          hidden={currentChatMembers?.includes(user.userId)}
          key={user.userId}
          member={user}
          onPress={() => setUserStatus(user.userId)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { height: 96, paddingLeft: SectionMargin / 2, paddingRight: SectionMargin },
  item: { width: 64, height: 80, marginTop: 16, marginRight: 8, alignItems: 'center' },
  name: { textAlign: 'center' },
  close: { position: 'absolute', top: 0, right: 0 },
  list: { paddingHorizontal: SectionMargin, paddingVertical: 16 },
});
