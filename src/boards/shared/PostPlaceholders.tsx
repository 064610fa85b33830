import { View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SkeletonBoardPostItem } from '@/ui/loading/skeletons';

/** The skeleton shown while a feed's first page loads. Like the posts, it is white: on a grey page it would hardly show. */
export const PostPlaceholders = () => (
  <View style={{ flex: 1, overflow: 'hidden', backgroundColor: ColorSet.white }} testID="post-placeholders">
    <SkeletonBoardPostItem />
    <SkeletonBoardPostItem />
    <SkeletonBoardPostItem />
  </View>
);
