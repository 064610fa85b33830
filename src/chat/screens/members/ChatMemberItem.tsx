import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { push } from '@/foundation/navigation/service';
import { Icon } from '@/ui/icons/Icon';
import { TextBody } from '@/ui/text/texts';
import { MemberPhoto } from '../../components/MemberPhoto';
import type { ChatUserInfo } from '../../records';

export function ChatMemberItem({ member, onPress }: { member: ChatUserInfo; onPress: () => void }) {
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityLabel={member.name}
        accessibilityRole="button"
        onPress={() => push('ViewPlayerInfo', { userId: member.id })}
        style={styles.person}
      >
        <View style={[styles.ring, member.online && styles.online]}>
          <MemberPhoto photo={member.image} />
        </View>
        <TextBody numberOfLines={2} style={styles.name}>
          {member.name}
        </TextBody>
      </Pressable>
      <Pressable
        accessibilityLabel={`Options for ${member.name}`}
        accessibilityRole="button"
        hitSlop={12}
        onPress={onPress}
        style={styles.more}
      >
        <Icon name="iconFilledGray2NavigationMorethreedot" size={19} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 72, flexDirection: 'row', alignItems: 'center', gap: 12 },
  person: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
  ring: { borderWidth: 1, borderRadius: 23, borderColor: 'transparent' },
  online: { borderColor: ColorSet.secondary9 },
  name: { flex: 1 },
  more: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center' },
});
