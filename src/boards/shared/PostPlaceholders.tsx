import { View } from 'react-native';
import { SkeletonBoardPostItem } from '@/ui/loading/skeletons';

/** Stands in for a feed while its first page loads. */
export const PostPlaceholders = () => (
  <View style={{ flex: 1, overflow: 'hidden' }} testID="post-placeholders">
    <SkeletonBoardPostItem />
    <SkeletonBoardPostItem />
    <SkeletonBoardPostItem />
  </View>
);
