/*
 * Shows the join prompt in the same bottom panel as the confirm step and leaves the consequences
 * to its callbacks. The user can join, skip, or close it by pressing the backdrop. While a request
 * is pending, skipping and closing are both blocked, so the prompt stays until the request has
 * ended.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ShareToBoardModalCard } from '@/ui/dialogs/ShareToBoardModalCard';
import { TextBody, TextHead } from '@/ui/text/texts';
import { ConfirmGoingModal, type SheetProps } from './ConfirmGoingModal';

interface JoinGroupProps extends SheetProps {
  groupName: string;
  groupPhoto: string;
  onJoinPress: () => void;
  onSkipPress: () => void;
}

/** Asks a non-member who RSVPs to a public group's event to join the group first. */
export function JoinGroup({ groupName, groupPhoto, onJoinPress, onSkipPress, ...sheet }: JoinGroupProps) {
  // Read from sheet rather than taken out of it, because the modal needs pending too, to lock its
  // backdrop.
  const { pending } = sheet;
  return (
    <ConfirmGoingModal {...sheet} accessibilityLabel="Join this group">
      <View style={styles.column}>
        <TextHead accessibilityRole="header" size={3} textAlign="center">
          Join this group
        </TextHead>
        <TextBody color="gray4" textAlign="center">
          To join this event, you need to join this group. Would you like to join this group and continue your RSVP?
        </TextBody>
        <ShareToBoardModalCard photo={groupPhoto} text={groupName} />
        <PrimaryButton onPress={onJoinPress} pending={pending} size="large" text="Join and Next" />
        <Pressable accessibilityRole="button" disabled={pending} hitSlop={8} onPress={onSkipPress}>
          <TextBody textAlign="center">Skip</TextBody>
        </Pressable>
      </View>
    </ConfirmGoingModal>
  );
}

/**
 * The gap spaces the children evenly, so none of them needs a margin.
 */
const styles = StyleSheet.create({ column: { gap: 16 } });
