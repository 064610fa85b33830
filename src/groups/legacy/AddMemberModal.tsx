import { StyleSheet } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { IMAGE_ASSET_URL } from '@/foundation/settings';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextBody, TextHead } from '@/ui/text/texts';
import { FullSizeModal } from './FullSizeModal';

interface AddMemberModalProps {
  visible: boolean;
  onSkipPress: () => void;
  onMultiplePress: () => void;
  onOtherGroupPress: () => void;
  onSmsPress: () => void;
}

const PICTURE = `${IMAGE_ASSET_URL}/imageasset/memberrole.png`;
const WIDE = { size: 'large', style: { width: '100%' } } as const;

/** @unused Offers the ways to add members to a new group. */
export function AddMemberModal({
  visible,
  onSkipPress,
  onMultiplePress,
  onOtherGroupPress,
  onSmsPress,
}: AddMemberModalProps) {
  return (
    <FullSizeModal
      contentContainerStyle={styles.content}
      headerRight={{ text: 'Skip', onPress: onSkipPress }}
      onBackdropPress={onSkipPress}
      visible={visible}
    >
      <ImageWrapper backgroundColor="white" height={136} photoUrl={PICTURE} width={269} />
      <TextHead size={2} textAlign="center">
        Add your roster or members
      </TextHead>
      <TextBody color="gray4">Import Group Members From:</TextBody>
      <PrimaryButton {...WIDE} onPress={onMultiplePress} text="Add multiple members" />
      <OutlineButton
        {...WIDE}
        onPress={onOtherGroupPress}
        outLineColor="primary8"
        text="Add members from other groups"
      />
      <TextBody color="gray4">Or:</TextBody>
      <OutlineButton {...WIDE} onPress={onSmsPress} text="Invite via SMS" />
    </FullSizeModal>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16, padding: SectionMargin },
});
