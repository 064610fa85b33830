/*
 * Shows the invitation page and holds its one piece of state, whether the sheet of ways to invite
 * is open. The button sets that state to true, and the sheet gets the value together with the
 * setter, so closing needs no callback of its own.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { useWindowInsets } from '@/platform/device-shape';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { HeaderBackButton } from '@/ui/header/HeaderBackButton';
import { TextBody, TextHead } from '@/ui/text/texts';
import { InviteSheet } from './InviteSheet';

/** Recommends the app to friends, without any request to the back end. */
export default function InviteScreen() {
  // The inset comes on top of a fixed 16: with an inset of 44 the content starts at 60.
  const { top } = useWindowInsets();
  const [isSheetOpen, setSheetOpen] = useState(false);
  return (
    <View style={[styles.page, { paddingTop: top + 16 }]}>
      <HeaderBackButton type="cross" />
      <TextHead accessibilityRole="header">Invite Friends</TextHead>
      <TextBody>
        Playing sports is more fun with friends. Invite people to join the QUORVEL community and you’ll be able to join
        groups and find pickup games together.
      </TextBody>
      <PrimaryButton onPress={() => setSheetOpen(true)} size="large" text="Send Invites" />
      <InviteSheet setModalVisible={setSheetOpen} visible={isSheetOpen} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { gap: 24, paddingHorizontal: SectionMargin } });
