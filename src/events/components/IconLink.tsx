import { Pressable, StyleSheet } from 'react-native';
import { guardPresses } from '@/platform/PressGuard';
import { Icon } from '@/ui/icons/Icon';
import { TextBody } from '@/ui/text/texts';

interface IconLinkProps {
  kind: 'add' | 'remove';
  text: string;
  onPress: () => void;
}

/** A line of a form that adds something to it, or takes something away. */
export function IconLink({ kind, text, onPress }: IconLinkProps) {
  const adds = kind === 'add';
  const press = () => {
    onPress();
    // The form moves, so another line may come under the finger.
    guardPresses();
  };
  return (
    <Pressable accessibilityRole="button" onPress={press} style={styles.link}>
      <Icon name={adds ? 'iconOutlinePrimaryAddcircular' : 'remove'} size={20} />
      <TextBody color={adds ? 'primary8' : 'gray4'} size={1}>
        {text}
      </TextBody>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  link: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 8, minHeight: 44 },
});
