import { View } from 'react-native';
import { SkeletonBoardPostItem } from '@/ui/loading/skeletons';

/** The skeleton shown while a feed's first page loads. */
export const PostPlaceholders = () => (
  <View style={{ flex: 1, overflow: 'hidden' }} testID="post-placeholders">
    <SkeletonBoardPostItem />
    <SkeletonBoardPostItem />
    <SkeletonBoardPostItem />
  </View>
);
