import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { Icon } from '@/ui/icons/Icon';
import { SectionList } from '@/ui/lists/SectionList';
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

interface RowProps extends Pick<ChoiceProps, 'setUserStatus'> {
  user: Candidate;
  chosen: boolean;
  hidden?: boolean;
}

/** A group can have hundreds of members, so a press draws only the row that changes. */
const UserRow = memo(({ user, chosen, hidden, setUserStatus }: RowProps) => (
  <View style={styles.row}>
    <UserItem chosen={chosen} hidden={hidden} isMultiple member={user} onPress={() => setUserStatus(user.userId)} />
  </View>
));

interface UserListProps extends ChoiceProps {
  /** The people on offer, under their headings. */
  sections: Record<string, Candidate[]>;
  /** These are dimmed, and cannot be chosen. */
  currentChatMembers?: number[];
}

export function UserList({ sections, currentChatMembers, chosenUsers, setUserStatus }: UserListProps) {
  return (
    <SectionList
      extraData={chosenUsers}
      keyboardShouldPersistTaps="handled"
      keyExtractor={({ id }) => String(id)}
      ListEmptyComponent={
        <TextHead color="gray4" size={4} style={styles.nobody} textAlign="center">
          Nobody to add.
        </TextHead>
      }
      renderItem={({ item }) => (
        <UserRow
          chosen={chosenUsers.some(({ userId }) => userId === item.userId)}
          hidden={currentChatMembers?.includes(item.userId)}
          setUserStatus={setUserStatus}
          user={item}
        />
      )}
      renderSectionHeader={({ section }) => (
        <TextHead accessibilityRole="header" size={3} style={styles.title}>
          {section.title}
        </TextHead>
      )}
      sections={Object.entries(sections).flatMap(([title, data]) => (data.length > 0 ? { title, data } : []))}
      stickySectionHeadersEnabled={false}
    />
  );
}

const styles = StyleSheet.create({
  strip: { minHeight: 96, paddingLeft: SectionMargin / 2, paddingRight: SectionMargin },
  item: { width: 64, minHeight: 80, marginTop: 16, marginRight: 8, alignItems: 'center' },
  name: { textAlign: 'center' },
  close: { position: 'absolute', top: 0, right: 0 },
  title: { paddingTop: 16, paddingHorizontal: SectionMargin },
  row: { paddingHorizontal: SectionMargin },
  nobody: { paddingVertical: 16 },
});
