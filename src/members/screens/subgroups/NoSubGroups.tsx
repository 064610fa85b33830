/*
 * Fills the place of an empty subgroup list with a notice that holds a small picture.
 */
import { View } from 'react-native';
import { Notice } from '@/ui/page/Notice';
import { EmptyListPicture } from '@/ui/pictures/empty-states';

export const NoSubGroups = () => (
  <Notice text="No subgroups">
    <View accessibilityHint="no groups photo">
      <EmptyListPicture height={100} width={100} />
    </View>
  </Notice>
);
