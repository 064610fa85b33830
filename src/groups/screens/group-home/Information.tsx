import { Pressable, StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { Button } from '@/ui/buttons/Button';
import { IconButton } from '@/ui/buttons/IconButton';
import { Tag } from '@/ui/buttons/Tag';
import { AddRed, DownArrow } from '@/ui/icons/named-icons';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { Rating } from '@/ui/marks/Rating';
import { TextBody, TextCaption, TextHead } from '@/ui/text/texts';

interface InformationProps {
  photo: string;
  name: string;
  groupType: string;
  location?: string;
  rating: number;
  reviewsCount: number;
  memberCount: number;
  subGroupCount: number;
  /** Whether the user has several members in the group. */
  showMyMembers: boolean;
  memberName?: string;
  onMembersPress: () => void;
  onSubgroupsPress: () => void;
  onInvitePress: () => void;
  onChatPress: () => void;
  /** The plus button. */
  onMorePress: () => void;
  onMyMembersPress: () => void;
}

const TagButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Pressable accessibilityRole="button" hitSlop={{ top: 8, bottom: 8 }} onPress={onPress}>
    <Tag marginBottom={0} text={text} />
  </Pressable>
);

/** The top of a group's home: its photo and facts, and buttons for members, invitations and chat. */
export function Information(props: InformationProps) {
  const { photo, name, groupType, location, rating, reviewsCount, memberCount, subGroupCount, memberName } = props;
  return (
    <View style={styles.block}>
      <View style={styles.top}>
        <ImageWrapper borderRadius={4} height={101} photoUrl={photo} width={101} />
        <View style={styles.facts}>
          <TextHead accessibilityRole="header" numberOfLines={2} size={3}>
            {name}
          </TextHead>
          <TextCaption numberOfLines={1} size={1}>
            {location ? `${groupType} ・ ${location}` : groupType}
          </TextCaption>
          <Rating rating={rating} reviewsCount={reviewsCount} starSize={20} />
        </View>
      </View>
      <View style={styles.tags}>
        <TagButton onPress={props.onMembersPress} text={`${memberCount} ${memberCount > 1 ? 'Members' : 'Member'}`} />
        {subGroupCount > 0 ? <TagButton onPress={props.onSubgroupsPress} text={`${subGroupCount} Subgroups`} /> : null}
        <TagButton onPress={props.onInvitePress} text="Invite" />
      </View>
      <View style={styles.buttons}>
        <Button
          onPress={props.onChatPress}
          size="large"
          style={styles.chat}
          text="Go to Group Chat"
          textColor="white"
        />
        <IconButton accessibilityLabel="Create" icon={<AddRed />} onPress={props.onMorePress} style={styles.plus} />
      </View>
      {props.showMyMembers && memberName ? (
        <Pressable accessibilityRole="button" hitSlop={8} onPress={props.onMyMembersPress} style={styles.viewAs}>
          <TextBody numberOfLines={1} size={1} style={styles.viewAsText} weight={2}>
            {`View as ${memberName}`}
          </TextBody>
          <DownArrow />
        </Pressable>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 16, paddingHorizontal: SectionMargin },
  top: { flexDirection: 'row', gap: 16 },
  facts: { flex: 1, justifyContent: 'center', gap: 6 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 8 },
  buttons: { flexDirection: 'row', gap: 8 },
  chat: { flex: 1, width: 'auto' },
  plus: { width: 40, height: 40 },
  viewAs: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 6, maxWidth: '100%' },
  viewAsText: { flexShrink: 1 },
});
