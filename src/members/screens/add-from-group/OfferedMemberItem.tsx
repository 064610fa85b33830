/*
 * Draws one person as a pressable card whose end shows either an Add button or the word Added. It
 * keeps no state: both flags come in as props, and a press on the button goes out through onAdd,
 * apart from onPress for the card.
 */
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { PressableCard } from '@/ui/rows/PressableCard';
import { TextBody } from '@/ui/text/texts';
import { PictureRow } from '../../components/PictureRow';
import type { MemberInfo } from '../../records';

interface OfferedMemberItemProps {
  member: Pick<MemberInfo, 'fullName' | 'photo'>;
  isAdded: boolean;
  /**
   * Reaches the button only, so it has no effect once isAdded has put the text in the button's
   * place.
   */
  isPending?: boolean;
  onAdd: () => void;
  onPress?: () => void;
}

/** A member of another group, who can be added to this one. */
export function OfferedMemberItem({ member, isAdded, isPending, onAdd, onPress }: OfferedMemberItemProps) {
  return (
    <View aria-label={member.fullName} role="group">
      <PressableCard accessibilityLabel={member.fullName} onPress={onPress}>
        <PictureRow isInCard name={member.fullName} of="person" photo={member.photo}>
          <View style={styles.end}>
            {isAdded ? (
              <TextBody color="primary8" size={1} textAlign="center">
                Added
              </TextBody>
            ) : (
              <PrimaryButton
                accessibilityLabel={`Add ${member.fullName}`}
                onPress={onAdd}
                pending={isPending}
                size="medium"
                text="Add"
              />
            )}
          </View>
        </PictureRow>
      </PressableCard>
    </View>
  );
}

/**
 * Keeps the end column at least 73 wide when the button gives way to the text.
 */
const styles = StyleSheet.create({ end: { minWidth: 73 } });
