import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ShareModalProps } from '@/foundation/common/actions';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { KitModal } from '@/ui/modal/KitModal';
import { EASY_TO_PRESS, TextBody, TextHead } from '@/ui/text/texts';
import { Card, dialogName } from './Card';
import { ShareToBoardModalCard } from './ShareToBoardModalCard';

export interface ShareToBoardModalProps extends ShareModalProps {
  visible: boolean;
  onModalHide?: () => void;
}

const TITLE = 'Share to Board';

/** Invites the user to post about a group or an event. A tap beside it does nothing; the owner hides it in the callbacks. */
export function ShareToBoardModal(props: ShareToBoardModalProps) {
  const { visible, text, tagPhoto, tagText, onPress, onBackdropPress, onModalHide } = props;
  const notNow = useRef<View>(null);
  return (
    <KitModal
      aboveModals
      firstFocus={notNow}
      onRequestClose={onBackdropPress}
      accessibilityLabel={dialogName(TITLE, text)}
      onModalHide={onModalHide}
      visible={visible}
    >
      <Card>
        <View style={styles.column}>
          <TextHead size={3}>{TITLE}</TextHead>
          <TextBody color="gray4" textAlign="center">
            {text}
          </TextBody>
          <ShareToBoardModalCard photo={tagPhoto} text={tagText} />
          <View style={styles.button}>
            <PrimaryButton onPress={onPress} size="large" text="Start Posting" />
          </View>
          <View ref={notNow}>
            <TextBody accessibilityRole="button" onPress={onBackdropPress} size={1} style={styles.notNow}>
              Not Now
            </TextBody>
          </View>
        </View>
      </Card>
    </KitModal>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 16 },
  button: { width: '100%' },
  notNow: { ...EASY_TO_PRESS, paddingHorizontal: 24 },
});
