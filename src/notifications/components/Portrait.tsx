import { View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { Thumbnail } from '@/ui/images/Thumbnail';
import { Logo } from '@/ui/pictures/Logo';

/** The avatar of the person that a notification is about, or the app's logo if there is none. */
export function Portrait({ photo, size }: { photo?: string; size: number }) {
  const circle = { width: size, height: size, borderRadius: size / 2 };
  if (photo) return <Thumbnail style={circle} type="avatar" uri={photo} />;
  return (
    <View style={{ ...circle, alignItems: 'center', justifyContent: 'center', backgroundColor: ColorSet.gray8 }}>
      <Logo width={size * 0.6} />
    </View>
  );
}
