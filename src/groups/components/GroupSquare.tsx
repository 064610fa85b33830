import { View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { ImageWrapper } from '@/ui/images/ImageWrapper';

const SQUARE = { width: 44, height: 44, borderRadius: 4 };

/** A group's photo in a row, or a red square where it has none. */
export const GroupSquare = ({ photo }: { photo?: string }) =>
  photo ? (
    <ImageWrapper {...SQUARE} photoUrl={photo} />
  ) : (
    <View style={[SQUARE, { backgroundColor: ColorSet.primary7 }]} />
  );
