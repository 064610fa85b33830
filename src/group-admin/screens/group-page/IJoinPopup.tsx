/*
 * Picks the single button at the bottom of a group page from the viewer's standing; `Control`
 * makes the choice and `IJoinPopup` frames it in a bar.
 */
import { StyleSheet } from 'react-native';
import { Button } from '@/ui/buttons/Button';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryButton } from '@/ui/buttons/SecondaryButton';
import { BottomBar } from '@/ui/layout/BottomBar';

interface Props {
  isMember: boolean;
  /** Takes precedence over `isMember`: a family member's join request may still be pending. */
  isCandidate: boolean;
  onJoinGroupPress: () => void;
  onViewGroupPress: () => void;
}

/**
 * The order of the checks is the rule: with both flags set the result is "Pending". That button
 * has no press handler, so an open request cannot be sent again from here.
 */
function Control({ isMember, isCandidate, onJoinGroupPress, onViewGroupPress }: Props) {
  if (isCandidate) return <Button backgroundColor="primary10" size="large" text="Pending" textColor="primary8" />;
  if (isMember) return <SecondaryButton onPress={onViewGroupPress} size="large" text="View this group" />;
  return (
    <PrimaryButton accessibilityHint="join button" onPress={onJoinGroupPress} size="large" text="Join this group" />
  );
}

export function IJoinPopup(props: Props) {
  return (
    <BottomBar spaceBelow={20} style={styles.bar}>
      <Control {...props} />
    </BottomBar>
  );
}

const styles = StyleSheet.create({ bar: { paddingTop: 20 } });
