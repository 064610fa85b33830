import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { KitModal } from '@/ui/modal/KitModal';
import { ModalCard } from '@/ui/modal/ModalCard';
import { TextBody, TextHead } from '@/ui/text/texts';
import { GuestStepper } from '../../components/GuestStepper';

interface EditGuestModalProps {
  isVisible: boolean;
  onClose: () => void;
  initialGuestCount: number;
  maxGuestCount: number;
  /** Whether the maximum comes from a participant limit. Only then is a count above it refused. */
  isLimited: boolean;
  onSubmit: (guests: number) => void;
  pending: boolean;
}

export function EditGuestModal({ isVisible, ...editor }: EditGuestModalProps) {
  return (
    <KitModal accessibilityLabel="Edit Guest" onBackdropPress={editor.onClose} visible={isVisible}>
      <Editor {...editor} />
    </KitModal>
  );
}

/** Mounted only while the dialog is open, so that each opening starts from the RSVP's guest count. */
function Editor(props: Omit<EditGuestModalProps, 'isVisible'>) {
  const { onClose, initialGuestCount, maxGuestCount, isLimited, onSubmit, pending } = props;
  const [guests, setGuests] = useState(initialGuestCount);
  return (
    <ModalCard style={styles.card}>
      <TextHead size={3} textAlign="center">
        Edit Guest
      </TextHead>
      <GuestStepper disabled={pending} guests={guests} most={maxGuestCount} setGuests={setGuests} size={34} />
      <PrimaryButton
        disabled={isLimited && guests > maxGuestCount}
        onPress={() => onSubmit(guests)}
        pending={pending}
        size="large"
        text="Update"
      />
      <Pressable hitSlop={12} onPress={onClose} role="button">
        <TextBody color="gray4" textAlign="center">
          Cancel
        </TextBody>
      </Pressable>
    </ModalCard>
  );
}

const styles = StyleSheet.create({ card: { gap: 24, padding: 24 } });
