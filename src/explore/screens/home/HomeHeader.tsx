/*
 * Draws the header of the home page, with the user's photo, the title and a plus button that is
 * named "Create" for screen readers. It keeps no state and hands both presses to its caller.
 */
import { StyleSheet } from 'react-native';
import { AvatarHeader } from '@/ui/header/AvatarHeader';
import { HeaderTouch } from '@/ui/header/HeaderTouch';
import { Icon } from '@/ui/icons/Icon';

interface Props {
  photo?: string | null;
  onPressPhoto: () => void;
  onPressPlus: () => void;
}

export function HomeHeader({ photo, onPressPhoto, onPressPlus }: Props) {
  return (
    <AvatarHeader onPressPhoto={onPressPhoto} photo={photo} title="Home">
      <HeaderTouch accessibilityLabel="Create" onPress={onPressPlus} style={styles.plus}>
        <Icon name="plus" size={20} />
      </HeaderTouch>
    </AvatarHeader>
  );
}

const styles = StyleSheet.create({ plus: { alignItems: 'flex-end', alignSelf: 'stretch', width: 100 } });
